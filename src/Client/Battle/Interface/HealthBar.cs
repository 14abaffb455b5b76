using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Who fights, and how much life, armour and resistance are left.</summary>
public sealed class HealthBar : VyrnBehaviour
{
    const float Width = 470, Height = 144;

    readonly Label name = Kit.Text("", FontSizes.Body, bold: true), level = Kit.Note(""), amount = Amount(), shields = Kit.Note("");
    readonly RectTransform fill = new();
    Tween? movement;

    /// <summary>The life that the bar shows, or is on its way to.</summary>
    public int Life { get; private set; }

    public static SceneObject Build(HealthBar bar, bool isMirrored)
    {
        bar.fill.Stretch(3, 3, 3, 3);
        var life = new SceneObject("Life", new RectTransform())
        {
            Kit.Ornament("bar"), new SceneObject("Fill", bar.fill) { Kit.Ornament("bar_life") }, Kit.Stretched(bar.amount),
        }.Sized(height: 30);
        return new SceneObject("HealthBar", new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            bar, Kit.Ornament("panel"), new VerticalGroup { Padding = new Padding(26, 16), Spacing = 6 },
            Kit.Row(10, bar.name.Object.Growing(), bar.level), life, bar.shields,
        }.Placed(new Vector2(isMirrored ? 1 : 0, 1));
    }

    public void Init(PuzzleCharacter character)
    {
        name.PlainText = LocalizationManager.GetText(character.GetName());
        level.SetLocalizedText("[LEVEL_N]", character.CharacterProgress!.Level);
        Show(character, 0);
    }

    /// <summary>Moves to what the character has now.</summary>
    public void Show(PuzzleCharacter character, float seconds)
    {
        var (life, most) = (character.LifePoints.Current, Math.Max(character.LifePoints.TotalMax, 1));
        Life = life;
        amount.Text = $"{life} / {most}";
        shields.Text = $"{character.Armor.Current}   {character.Resistance.Current}";
        movement?.Stop();
        movement = Engine.Tweens.Start(Object, fill.AnchorMax.X, (float)life / most, seconds, share => fill.AnchorMax = new Vector2(share, 1),
            new TweenOptions(Ease.CubicOut));
    }

    static Label Amount() => Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
}
