namespace Ostrevan.Client;

public sealed partial class EquippedCallout
{
    const float Width = 620, IconSize = 36;

    public static EquippedCallout Create()
    {
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        var title = Kit.Heading("");
        var stat = Kit.Text("");
        var statLine = NewLine();
        var scoreLine = NewLine();
        var gained = NewPicture();
        var lost = NewPicture();
        var callout = new EquippedCallout
        {
            CanvasController = new CanvasGroupController { CanvasGroup = group }, TitleLabel = title, StatNameLabel = stat,
            Stat = statLine, GearScore = scoreLine, SetBonusGainedIcon = gained, SetBonusLostIcon = lost,
            SetBonusNoChangesGroup = Kit.Note("[NO_CHANGE]"),
            SetBonusGainedGroup = Kit.Row(6, Kit.Icon("SA_Gear[notify_better]", IconSize), gained.Object),
            SetBonusLostGroup = Kit.Row(6, Kit.Icon("SA_Gear[notify_worse]", IconSize), lost.Object),
            AttributesGainedGroup = Kit.Column(2, Kit.Note("[ATTRIBUTES_GAINED]", Palette.Good)),
            AttributesLostGroup = Kit.Column(2, Kit.Note("[ATTRIBUTES_LOST]", Palette.Bad)),
        };
        var card = Kit.Panel(
            title, Kit.Divider(), Row(stat, statLine), Row(Kit.Text("[GEAR_SCORE]"), scoreLine),
            Kit.Row(12, Kit.Text("[SET_BONUSES]").Object.Sized(flexible: 1), callout.SetBonusNoChangesGroup, callout.SetBonusGainedGroup,
                callout.SetBonusLostGroup),
            callout.AttributesGainedGroup, callout.AttributesLostGroup);
        card.GetComponent<VerticalGroup>()!.Spacing = 8;
        foreach (var part in (Component[])[callout, callout.CanvasController, group, new WindowFitter { Width = Width }]) card.Add(part);
        return callout;
    }

    static SceneObject Row(Label name, ChangeLine line) => Kit.Row(12, name.Object.Sized(flexible: 1), line.NotifyIcon, line.ValueLabel);

    static ChangeLine NewLine()
    {
        var value = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
        var colors = new ColorPaletteGroupPicker { ColorableGraphics = [value] };
        value.Object.Sized(90).Add(colors);
        return new ChangeLine(NewPicture(), value, colors);
    }

    static TWImage NewPicture()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var shown = new TWImage { Image = picture };
        _ = new SceneObject("Picture", new RectTransform()) { shown, Kit.Stretched(picture) }.Sized(IconSize, IconSize);
        return shown;
    }
}
