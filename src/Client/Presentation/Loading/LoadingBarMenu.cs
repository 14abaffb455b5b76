namespace Ostrevan.Client;

/// <summary>Tells how far a long job has come. It lies over the loading screen that is up.</summary>
public sealed partial class LoadingBarMenu : VyrnMenu
{
    const float StepDuration = 0.4f;

    public ProgressBar? LoadingBar { get; set; }
    public Label? MessageLabel { get; set; }

    public float DisplayValue => LoadingBar?.DisplayValue ?? 0;

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        var data = (menuData ?? throw new ArgumentNullException(nameof(menuData), "The loading bar needs a message.")).As<InitData>();
        MessageLabel?.SetLocalizedText(data.Message);
        Set(0);
        base.LoadData(menuData);
    }

    public void BeginSetProgress(float value, float duration) => LoadingBar?.BeginSet(value, duration);
    public void Set(float value) => LoadingBar?.Set(value);

    /// <param name="text">The key of a text.</param>
    /// <param name="progress">Below 0 the bar stays where it is.</param>
    public void SetText(string text, float progress)
    {
        MessageLabel?.SetLocalizedText(text);
        if (progress >= 0) BeginSetProgress(progress, StepDuration);
    }

    /// <param name="text">Shown as it is.</param>
    /// <param name="value">Below 0 the bar stays where it is.</param>
    public void SetTextImmediate(string text, float value)
    {
        if (MessageLabel != null) MessageLabel.Text = text;
        if (value >= 0) Set(value);
    }

    /// <summary>Also from under the sign of a slow request, which may have come meanwhile.</summary>
    public IEnumerator<Wait> CloseAsync()
    {
        CloseMenu();
        yield return Wait.While(this.Exists);
    }

    /// <param name="message">The key of the first text.</param>
    public sealed class InitData(string message) : MenuData
    {
        public string Message { get; } = message;
    }
}
