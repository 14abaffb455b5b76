namespace Ostrevan.Client;

/// <summary>Closes what stands beside something else, which a window of another shape puts elsewhere.</summary>
sealed class CloseOnResize : VyrnBehaviour
{
    public required Action Close { get; init; }

    protected override void OnEnabled() => Engine.Screen.Changed += OnScreenChanged;
    protected override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => Close();
}
