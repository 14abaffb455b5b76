global using Tabletop;
