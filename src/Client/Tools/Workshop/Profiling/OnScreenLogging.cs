using System.Globalization;
using System.Numerics;
using Ostrevan.EditorModule;

namespace Ostrevan.Client;

/// <summary>Writes messages for developers over the game, by categories that are off at first. Put it on a canvas; the newest
/// one counts.</summary>
public sealed class OnScreenLogging : VyrnUIBehaviour
{
    const int MostLines = 20;

    static OnScreenLogging? instance;

    readonly CategoryLines[] logCategories = [.. Enumerable.Range(0, (int)Category.Count).Select(_ => new CategoryLines())];
    readonly List<Line> shown = [];

    public enum Category { Input, IAP, User, Online, Menu, Client, System, Graphics, Audio, Server, Misc, Count }

    public static OnScreenLogging? Instance
    {
        get => instance.IfExists();
        set
        {
            if (instance.Exists() && instance != value) instance.Object.Destroy();
            instance = value;
        }
    }

    public static void SetLogCategoryEnabled(Category category, bool enabled)
    {
        if (Find(category) is { } lines) lines.Enabled = enabled;
    }

    public static bool GetLogCategoryEnabled(Category category) => Find(category) is { Enabled: true };

    /// <summary>Collected also while the category is off.</summary>
    /// <param name="displayTime">Seconds.</param>
    public static void AddLog(Category category, string messageFormat, Color colour, float displayTime, params object?[] messageArgs) =>
        Find(category)?.Timed.Add(new Line(Format(messageFormat, messageArgs), colour, Engine.Clock.Time + displayTime));

    /// <summary>For values that are written anew in each frame.</summary>
    public static void AddLogPerFrame(Category category, string messageFormat, Color colour, params object?[] messageArgs) =>
        Find(category)?.PerFrame.Add(new Line(Format(messageFormat, messageArgs), colour, 0));

    protected override void OnCreated()
    {
        Instance = this;
        Object.Add(GuiPanel.Create(Vector2.Zero, Tell));
    }

    /// <summary>The newest lines, where there are too many.</summary>
    void Tell()
    {
        shown.Clear();
        foreach (var category in logCategories)
        {
            category.Timed.RemoveAll(line => line.End <= Engine.Clock.Time);
            if (category.Enabled) shown.AddRange([.. category.PerFrame, .. category.Timed]);
            category.PerFrame.Clear();
        }
        if (shown.Count == 0) return;
        using var box = LayoutScopesUtility.Box();
        foreach (var line in shown.TakeLast(MostLines))
            using (LayoutScopesUtility.ContentColor(line.Colour)) Gui.Label(line.Text);
    }

    static CategoryLines? Find(Category category) =>
        Instance is { } overlay && category is >= 0 and < Category.Count ? overlay.logCategories[(int)category] : null;

    static string Format(string format, object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    sealed record Line(string Text, Color Colour, double End);

    sealed class CategoryLines
    {
        public List<Line> Timed { get; } = [];
        public List<Line> PerFrame { get; } = [];
        public bool Enabled { get; set; }
    }
}
