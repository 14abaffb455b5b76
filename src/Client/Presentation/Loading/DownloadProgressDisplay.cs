namespace Ostrevan.Client;

/// <summary>Shows how far the downloads of the game's content are, wherever they were started, and hides itself when there are
/// none.</summary>
public sealed partial class DownloadProgressDisplay : VyrnMenu
{
    const float FadeInDuration = 0.15f, FadeOutDuration = 0.5f, Megabyte = 1024 * 1024;

    static DownloadProgressDisplay? listening;

    readonly List<(AssetOperation Operation, long Size)> activeOperations = [];
    bool isWatching, useOverriddenValues;

    public ProgressBar DownloadProgressBar { get; set; } = null!;
    public CanvasGroupController CanvasController { get; set; } = null!;
    public SpriteAnimationUpdate? SpriteAnimation { get; set; }
    public Label? TextLabel { get; set; }

    /// <summary>Nothing happens before there is a display.</summary>
    public static void ShowProgress(AssetOperation? operation, long downloadSizeInBytes)
    {
        if (operation != null) ShowProgress([operation], [downloadSizeInBytes]);
    }

    /// <inheritdoc cref="ShowProgress(AssetOperation?, long)"/>
    public static void ShowProgress(IReadOnlyList<AssetOperation>? operations, IReadOnlyList<long> downloadSizesInBytes)
    {
        if (operations is { Count: > 0 } && listening.Exists()) listening.Watch(operations.Zip(downloadSizesInBytes));
    }

    /// <summary>Shows these until <see cref="DisableOverridenValues"/>.</summary>
    /// <param name="text">Shown as it is.</param>
    /// <param name="value">Below 0 the bar stays where it is.</param>
    public void SetTextImmediate(string text, float value)
    {
        useOverriddenValues = true;
        if (TextLabel != null) TextLabel.Text = text;
        if (value >= 0) DownloadProgressBar.Set(value);
    }

    public void DisableOverridenValues() => useOverriddenValues = false;

    public override bool CanAcceptOverrideControllerMessages() => false;

    /// <summary>The buttons of the menus below go past it.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        !IsMenuButton(message) && base.OnControllerEvent(message, data);

    protected override void OnCreated()
    {
        base.OnCreated();
        listening = this;
        CanvasController.SetAlpha(0);
        CanvasController.Deactivate();
        SpriteAnimation?.Pause();
    }

    protected override void OnUpdate()
    {
        if (!isWatching || useOverriddenValues) return;
        if (activeOperations.TrueForAll(active => active.Operation.IsDone)) Close();
        else ShowSums();
    }

    void Watch(IEnumerable<(AssetOperation, long)> operations)
    {
        activeOperations.AddRange(operations);
        if (isWatching) return;
        isWatching = true;
        SpriteAnimation?.Resume();
        CanvasController.BeginFade(CanvasController.Alpha, 1, FadeInDuration);
    }

    void ShowSums()
    {
        var loaded = 0f;
        var total = 0f;
        foreach (var (operation, size) in activeOperations)
        {
            loaded += operation.PercentComplete * size / Megabyte;
            total += size / Megabyte;
        }
        TextLabel?.SetLocalizedText(
            "[DOWNLOADING_N/N_SIZE]", LocalizationManager.Localize(loaded, '0'), LocalizationManager.Localize(total, '0'));
        DownloadProgressBar.Set(total > 0 ? loaded / total : 0);
    }

    void Close()
    {
        isWatching = false;
        activeOperations.Clear();
        DownloadProgressBar.Set(1);
        CanvasController.BeginFade(CanvasController.Alpha, 0, FadeOutDuration, () => SpriteAnimation?.Pause());
    }
}
