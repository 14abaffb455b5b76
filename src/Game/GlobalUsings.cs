global using Lua;
global using Ostrevan.Adventure;
global using Ostrevan.Utility;
global using Reltor;
