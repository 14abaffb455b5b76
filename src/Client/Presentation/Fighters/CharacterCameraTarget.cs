namespace Ostrevan.Client;

/// <summary>What cameras look at, and how much room it takes in the world.</summary>
public sealed class CharacterCameraTarget : VyrnBehaviour
{
    public float Width { get; set; }
    public float Height { get; set; }
}
