using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A spell that fills up with the gems of its colour; full, it turns to parchment and can be cast.</summary>
public sealed class PuzzleSpellUI : VyrnBehaviour
{
    public const float Width = 168, Height = 204;

    readonly Image mana = new() { Mode = ImageMode.Filled, FillMethod = FillMethod.Vertical, RaycastTarget = false };
    readonly Image picture = new() { RaycastTarget = false }, board = new() { Mode = ImageMode.Sliced };
    readonly Label name = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter), amount = Kit.Note("");
    int needed;

    public required Action<int> Cast { get; init; }

    /// <summary>Among the spells of the hero.</summary>
    public int SpellIndex { get; private set; }

    /// <summary>Below 1 for a slot that is open.</summary>
    public int UnlockLevel { get; private set; } = -1;
    public int Mana { get; private set; }
    public bool IsLegal { get; private set; }
    public VyrnButton Button { get; } = new();

    public SceneObject Build()
    {
        amount.Alignment = Anchor.MiddleCenter;
        name.Wraps = false;
        mana.Sprite = Kit.Sprite("SA_Effects[disc]");
        Button.Clicked = () => Cast(SpellIndex);
        var medal = new SceneObject("Medal", new RectTransform())
        {
            Kit.Ornament("ring_quiet"), Kit.Stretched(mana, 6), Kit.Stretched(picture, 20),
        }.Sized(96, 96);
        return new SceneObject("Spell", new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            this, board, Button, new VerticalGroup { Padding = new Padding(10, 16), Spacing = 6, ChildAlignment = Anchor.MiddleCenter },
            Kit.Row(0, medal), name, amount,
        };
    }

    public void Init(int spellIndex, SpellDataProgress spell)
    {
        var kind = GemModel.Kinds[Math.Clamp((int)spell.SpellData!.ManaSource, 0, GemModel.Kinds.Length - 1)];
        (SpellIndex, mana.Color, picture.Sprite) = (spellIndex, kind.Magic.Color, Kit.Sprite($"SA_ElementTypes[{kind.Picture}]"));
        name.SetLocalizedText(LocalizationCodesUtility.SpellName(spell.SpellId));
    }

    public void Show(ProgressMaxValue pool)
    {
        (Mana, needed, IsLegal) = (pool.Current, pool.CurrentMax, pool.Value >= 1);
        board.Sprite = Kit.Sprite(IsLegal ? "SA_CommonComponents[parchment]" : "SA_CommonComponents[panel]");
        name.Color = IsLegal ? Palette.Ink : Palette.Cream;
        amount.Color = IsLegal ? Color.Parse("8a1f1a") : Palette.Quiet;
        if (IsLegal) amount.SetLocalizedText("[READY]");
        else amount.Text = $"{Mana} / {needed}";
        Engine.Tweens.Start(mana, Tweened.Fill, IsLegal ? 1 : (float)Mana / Math.Max(needed, 1), 0.3f);
    }
}
