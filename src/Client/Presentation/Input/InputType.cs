namespace Ostrevan.Client;

/// <summary>How the player plays right now.</summary>
public enum InputType
{
    /// <summary>By touch, mouse or keyboard.</summary>
    Touch,
    /// <summary>By gamepad.</summary>
    Controller,
    /// <summary>Not known yet.</summary>
    Count,
}
