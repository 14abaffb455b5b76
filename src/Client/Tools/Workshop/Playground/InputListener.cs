namespace Ostrevan.Client;

/// <summary>Does something when a key is pressed.</summary>
public sealed class InputListener : VyrnBehaviour
{
    public Key KeyCode { get; init; }
    public required Action OnInput { get; init; }

    public void Execute() => OnInput();

    protected override void OnUpdate()
    {
        if (KeyCode != Key.None && Engine.Keys.WasPressed(KeyCode)) Execute();
    }
}
