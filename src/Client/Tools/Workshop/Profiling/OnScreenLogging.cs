using System.Globalization;
using System.Text;

namespace Ostrevan.Client;

/// <summary>Writes messages for developers over the game, by categories that are off at first. Put it on a canvas; the newest
/// one counts.</summary>
public sealed class OnScreenLogging : VyrnUIBehaviour
{
    const float FontSize = 16;

    static OnScreenLogging? instance;

    readonly CategoryLines[] logCategories = [.. Enumerable.Range(0, (int)Category.Count).Select(_ => new CategoryLines())];
    readonly StringBuilder text = new();
    Label label = null!;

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
        label = Kit.Text("", FontSize, alignment: Anchor.UpperLeft);
        label.Object.Transform.SetParent(Transform, keepWorldPlacement: false);
        label.Rectangle!.Stretch();
    }

    protected override void OnLateUpdate()
    {
        text.Clear();
        foreach (var category in logCategories)
        {
            category.Timed.RemoveAll(line => line.End <= Engine.Clock.Time);
            if (category.Enabled)
                foreach (var line in category.Timed.Concat(category.PerFrame))
                    text.Append(TextUtility.ColorString(line.Colour, line.Text)).Append('\n');
            category.PerFrame.Clear();
        }
        label.Text = text.ToString();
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
