namespace Ostrevan.Client;

/// <summary>What something does now, in pale, and what it will do. A text that stays as it is stands alone.</summary>
public sealed class TextChange : VyrnBehaviour
{
    readonly Label before, after;
    readonly SceneObject arrow = Kit.Icon("SA_MenuIcons[down]", 28);

    TextChange(float size) =>
        (before, after) = (Kit.Text("", size, Palette.Quiet, alignment: Anchor.MiddleCenter),
            Kit.Text("", size, bold: true, alignment: Anchor.MiddleCenter));

    public static TextChange Create(float size)
    {
        var change = new TextChange(size);
        Kit.Column(8, change.before, change.arrow, change.after).Add(change);
        return change;
    }

    public void Show(string now, string then)
    {
        before.SetLocalizedText(now);
        after.SetLocalizedText(then);
        before.Object.SetActive(now != then);
        arrow.SetActive(now != then);
    }
}
