namespace Ostrevan.Client;

/// <summary>A press sounds the same whatever takes it.</summary>
static class PressSound
{
    const string Down = "GenericButtonDown";

    /// <summary>For what only hears that it has been pressed.</summary>
    public static void Play() => AudioManager.PostEvent(Down);

    public static void PlayDown(Selectable control) => AudioManager.PostEvent(control.IsInteractable ? Down : "LockedButton");

    public static void PlayUp(Selectable control)
    {
        if (control.IsInteractable) AudioManager.PostEvent("GenericButtonUp");
    }
}
