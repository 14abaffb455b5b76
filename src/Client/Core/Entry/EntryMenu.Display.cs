using static Ostrevan.Client.SystemUtility;

namespace Ostrevan.Client;

// How developers want the game drawn.
public sealed partial class EntryMenu
{
    public void ToggleCurrentFramerate() => SetCurrentFramerate((FrameRateState)(((int)GetCurrentFrameRate() + 1) % (int)FrameRateState.Count));

    public void SetCurrentFramerate(FrameRateState state)
    {
        SetFrameRate(state);
        CurrentFramerateText.Text = $"{state}".Replace('_', ' ');
    }

    public void ShowFPSCounter(bool enable)
    {
        if (!enable && !FPSCounter.Instance.Exists()) return;
        var counter = FPSCounter.Instance.IfExists() ?? CreateCounter();
        counter.Object.SetActive(enable);
        UserPreferences.FpsCounter.Show = enable;
    }

    public void SetFPSCounterSize(int size)
    {
        UserPreferences.FpsCounter.Size = size;
        FPSCounterSizeText.Text = $"{size}";
        FPSCounter.Instance?.UpdateFontSize(size);
    }

    /// <summary>It stays when the game begins.</summary>
    static FPSCounter CreateCounter()
    {
        var counter = new FPSCounter();
        Engine.Scenes.Keep(new SceneObject("FPSCounter", new RectTransform()) { new Canvas { Order = 10_000 }, counter }.Awaken());
        counter.UpdateFontSize(UserPreferences.FpsCounter.Size);
        return counter;
    }
}
