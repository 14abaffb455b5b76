using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A spell that fills up with the gems of its colour; full, it turns to parchment and can be cast.</summary>
sealed class SpellCard : Component
{
    public const float Width = 168, Height = 204;

    readonly Image mana = new() { Mode = ImageMode.Filled, FillMethod = FillMethod.Vertical, RaycastTarget = false };
    readonly Label name = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
    readonly Label amount = Kit.Note("");
    readonly Image board = new() { Mode = ImageMode.Sliced };
    int gathered;

    public required string Name { get; init; }
    public required string Gem { get; init; }
    public required Magic Magic { get; init; }
    public required int Cost { get; init; }
    public required Action<SpellCard> Cast { get; init; }

    public bool IsReady => gathered >= Cost;

    public SceneObject Build(int begunWith)
    {
        gathered = begunWith;
        name.Wraps = false;
        amount.Alignment = Anchor.MiddleCenter;
        mana.Sprite = Kit.Sprite("SA_Effects[disc]");
        mana.Color = Magic.Color;
        var medal = new SceneObject("Medal", new RectTransform())
        {
            Quiet("ring_quiet"), Kit.Stretched(mana, 6),
            Kit.Stretched(new Image { Sprite = Kit.Sprite($"SA_ElementTypes[{Gem}]"), RaycastTarget = false }, 20),
        }.Sized(96, 96);
        return new SceneObject(Name, new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            this, board, new Button { Clicked = Press },
            new VerticalGroup { Padding = new Padding(10, 16), Spacing = 6, ChildAlignment = Anchor.MiddleCenter },
            Kit.Row(0, medal), name, amount,
        };
    }

    protected override void OnCreated() => Show();

    public void Gather()
    {
        gathered = Math.Min(gathered + 1, Cost);
        Show();
        Engine.Tweens.Start(Transform, Tweened.LocalScale, new Vector3(1.07f), Vector3.One, 0.35f, new TweenOptions(Ease.BackOut));
    }

    void Press()
    {
        if (!IsReady) return;
        gathered = 0;
        Show();
        Cast(this);
    }

    void Show()
    {
        board.Sprite = Kit.Sprite(IsReady ? "SA_CommonComponents[parchment]" : "SA_CommonComponents[panel]");
        (name.Text, name.Color) = (Name, IsReady ? Palette.Ink : Palette.Cream);
        (amount.Text, amount.Color) = IsReady ? ("Ready", Color.Parse("8a1f1a")) : ($"{gathered} / {Cost}", Palette.Quiet);
        Engine.Tweens.Start(mana, Tweened.Fill, (float)gathered / Cost, 0.3f);
    }

    static Image Quiet(string part) => new() { Sprite = Kit.Sprite($"SA_CommonComponents[{part}]"), RaycastTarget = false };
}
