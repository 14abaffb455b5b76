namespace Ostrevan.Client;

/// <summary>A character that is no part of the game's data.</summary>
public sealed class SOCharacterData : DataAsset
{
    public CharacterData CharacterInfo { get; set; } = new();
}
