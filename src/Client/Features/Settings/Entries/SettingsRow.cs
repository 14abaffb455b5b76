namespace Ostrevan.Client;

/// <summary>The name of a setting, a word about it, and what changes it: at its end, or below where that is too wide.</summary>
public sealed class SettingsRow : WindowLayout
{
    const float WideControl = 520, Spacing = 18, LeastTextWidth = 220;

    readonly HorizontalGroup line = new()
    {
        FillsAcross = false, Padding = new Padding(24, 12), Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft,
    };
    readonly VerticalGroup column = new() { Padding = new Padding(24, 14), Spacing = Spacing / 2 };
    /// <summary>A long text takes more lines, and no room from the control.</summary>
    readonly LayoutElement textSize = new() { PreferredWidth = LeastTextWidth, FlexibleWidth = 1 };
    readonly bool isWide;

    SettingsRow(bool isWide) => this.isWide = isWide;

    public required Label ItemLabel { get; init; }
    public required Label ValueLabel { get; init; }

    /// <param name="name">A key.</param>
    /// <param name="about">A key; empty for what explains itself.</param>
    public static SettingsRow Create(string name, string about, SceneObject control)
    {
        var isWide = ((RectTransform)control.Transform).SizeDelta.X > WideControl;
        var row = new SettingsRow(isWide) { ItemLabel = Kit.Text(name, bold: true), ValueLabel = Kit.Note(about) };
        var texts = Kit.Column(0, row.ItemLabel, row.ValueLabel);
        texts.Add(row.textSize);
        _ = new SceneObject("Setting", new RectTransform()) { Kit.Ornament("row"), row.line, row.column, row, texts, control };
        row.ValueLabel.Object.SetActive(about != "");
        return row;
    }

    public void Explain(string about)
    {
        ValueLabel.SetLocalizedText(about);
        ValueLabel.Object.SetActive(ValueLabel.Text != "");
    }

    /// <summary>What counts only under another setting can't be changed without it.</summary>
    public void SetUsable(bool isUsable)
    {
        foreach (var control in Object.GetComponentsInChildren<Selectable>(includeInactive: true)) control.Interactable = isUsable;
    }

    protected override void Arrange() => (line.Enabled, column.Enabled) = IsNarrow && isWide ? (false, true) : (true, false);
}
