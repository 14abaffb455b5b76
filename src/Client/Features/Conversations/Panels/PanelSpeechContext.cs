namespace Ostrevan.Client;

/// <summary>Sets the scene while nobody speaks.</summary>
public sealed class PanelSpeechContext : VyrnBehaviour
{
    const float FadesPerSecond = 2;

    TaskHandle fadeHandle;

    public required Label Text { get; init; }
    public required PanelFade Fade { get; init; }
    public float TextAlpha { get; private set; }

    public void SetText(string value)
    {
        Text.SetLocalizedText(value);
        TextAlpha = Text.Alpha = 0;
        fadeHandle.Kill();
        fadeHandle = Engine.Tasks.Start(FadeIn(), under: Object);
    }

    IEnumerator<Wait> FadeIn()
    {
        while (TextAlpha < 1)
        {
            TextAlpha = Text.Alpha = Math.Min(1, TextAlpha + FadesPerSecond * Engine.Clock.Delta);
            yield return Wait.NextFrame;
        }
    }
}
