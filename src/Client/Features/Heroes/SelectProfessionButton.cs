using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A profession in the list of those that a new hero may have.</summary>
public sealed class SelectProfessionButton : VyrnScrollListCellView
{
    public const float Height = 78;
    const float IconSize = 62;

    public static readonly Template<SelectProfessionButton> Template = new("PF_SelectProfessionButton", Build);

    public required VyrnToggle Toggle { get; init; }
    public required TWImage Icon { get; init; }
    public required Label Text { get; init; }
    public ProfessionType Profession { get; private set; } = ProfessionType.None;
    public Action<SelectProfessionButton>? OnSelectRequest { get; set; }

    static SelectProfessionButton Build()
    {
        var icon = Kit.Icon("SA_MenuIcons[battle]", IconSize);
        var text = Kit.Text("", bold: true);
        text.Wraps = false;
        text.Shrinks = true;
        var toggle = (VyrnToggle)Kit.NewToggle();
        var mark = Kit.Stretched(Kit.Ornament("chosen"));
        toggle.Mark = mark;
        var button = new SelectProfessionButton { Toggle = toggle, Icon = new TWImage { Image = icon }, Text = text };
        toggle.SwitchedOn = () => button.OnSelectRequest?.Invoke(button);
        var content = Kit.Row(14, icon.Object, text.Object.Growing());
        ((RectTransform)content.Transform).Stretch(14, 6, 14, 6);
        var body = Kit.Pressable("Profession", toggle, "row", content, mark.Object);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(0, Height);
        body.Add(button);
        body.Add(button.Icon);
        return button;
    }

    public void SetData(ProfessionType profession, bool isSelected)
    {
        Profession = profession;
        Toggle.SetIsOnWithoutNotify(isSelected);
        Icon.SetImageAddress(AssetAddressUtility.ProfessionIcon(profession));
        Text.SetLocalizedText($"[PROFESSION_{(int)profession:000}]");
    }
}
