using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Who fights, and how much life is left.</summary>
sealed class Plate : Component
{
    readonly Label amount = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
    readonly RectTransform fill = new();
    int life;

    public int MostLife { get; init; }
    /// <summary>What is left of it to begin with; all, if nothing else is said.</summary>
    public int? Life { get; init; }

    public static SceneObject Build(Plate plate, string portrait, string name, int level, bool isMirrored)
    {
        plate.fill.Stretch(3, 3, 3, 3);
        plate.amount.Rectangle!.Stretch();
        var bar = new SceneObject("Life", new RectTransform())
        {
            Kit.Ornament("bar"), new SceneObject("Fill", plate.fill) { Kit.Ornament("bar_life") }, plate.amount,
        }.Sized(height: 30);
        var title = Kit.Row(10, Kit.Text(name, FontSizes.Body, bold: true).Object.Growing(), Kit.Note($"Level {level}"));
        SceneObject[] parts = [Kit.Medallion($"SA_Portraits[{portrait}]", 104), Kit.Column(8, title, bar).Growing()];
        if (isMirrored) Array.Reverse(parts);
        return new SceneObject(name, new RectTransform { SizeDelta = new Vector2(470, 144) })
        {
            plate, Kit.Ornament("panel"),
            new HorizontalGroup { Padding = new Padding(22, 18), Spacing = 18, FillsAcross = false, ChildAlignment = Anchor.MiddleLeft },
            parts,
        };
    }

    protected override void OnCreated() => Set(Life ?? MostLife);

    public void Lose(int points) => Set(life > points ? life - points : MostLife);

    void Set(int points)
    {
        life = points;
        amount.Text = $"{life} / {MostLife}";
        Engine.Tweens.Start(Object, fill.AnchorMax.X, (float)life / MostLife, 0.4f,
            share => fill.AnchorMax = new Vector2(share, 1), new TweenOptions(Ease.CubicOut));
    }
}
