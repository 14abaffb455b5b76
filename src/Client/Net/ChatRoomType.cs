namespace Ostrevan.Client;

/// <summary>Who hears what a player says.</summary>
public enum ChatRoomType { None = -1, Global = 0, Kingdom = 1, Party = 2, Count = 3 }
