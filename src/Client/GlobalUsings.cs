global using Ostrevan.Utility;
global using Reltor;
global using Tabletop;
