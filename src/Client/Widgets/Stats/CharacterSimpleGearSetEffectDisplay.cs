using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What a set gives, in the colour of its rarity or element.</summary>
public sealed class CharacterSimpleGearSetEffectDisplay : CharacterSimpleStatDisplay
{
    const float StripeWidth = 6;

    public required TwoColorGradient GearSetEffectGradient { get; init; }
    public bool UseBrightRarityColours { get; init; } = true;

    public static Template<CharacterSimpleGearSetEffectDisplay> Template { get; } = new("CharacterGearSetEffect", () =>
    {
        var gradient = new TwoColorGradient { Color = Color.Clear, RaycastTarget = false };
        var row = new CharacterSimpleGearSetEffectDisplay
        {
            Title = Kit.Text("", bold: true), Value = Kit.Note(""), Icon = CreateIcon(64), GearSetEffectGradient = gradient,
        };
        var stripe = new SceneObject("Stripe",
            new RectTransform
            {
                AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitY, Pivot = new Vector2(0, 0.5f),
                SizeDelta = new Vector2(StripeWidth, -StripeWidth),
            })
        {
            gradient, new LayoutElement { IgnoresLayout = true },
        };
        Build(row, 112, stripe, row.Icon!.Image!.Object, Kit.Column(2, row.Title, row.Value!).Growing());
        return row;
    });

    public void SetData(CharacterGearSetEffectDisplayData data)
    {
        SetData(data.Description, data.Name);
        SetIcon(data.IconAddress);
        Title.Color = data.EffectElementIndex < 0
            ? ColorPaletteManager.GetColorForRarity(data.EffectRarityIndex, UseBrightRarityColours)
            : ColorPaletteManager.GetColorForElement(data.EffectElementIndex);
        GearSetEffectGradient.SecondColor = Title.Color;
    }
}
