global using Ostrevan.Server.Accounts;
global using Ostrevan.Server.Battles;
global using Ostrevan.Server.Collectables;
global using Ostrevan.Server.Net;
global using Ostrevan.Server.Rooms;
global using Ostrevan.Server.Versus;
global using Ostrevan.Utility;
global using Reltor;
