global using Ostrevan.Utility;
global using Reltor;
