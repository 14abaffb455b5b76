using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What the enemy is up to: how to stop it, and how much damage comes of it if nobody does.</summary>
public sealed class ThreatCard : VyrnBehaviour
{
    public const float Width = 300;
    const float Height = 148, Spacing = 8, BounceSize = 1.25f, BounceSeconds = 0.25f;

    readonly Label answer = Line(FontSizes.Body, Palette.Ink, bold: true), stake = Line(FontSizes.Note, Color.Parse("8a1f1a"), bold: false);

    /// <summary>For the icon that tells more.</summary>
    public RectTransform IconPlace { get; } = new();

    public string? ShownId { get; private set; }

    public SceneObject Build()
    {
        var card = new SceneObject("Threat", new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            this, Kit.Ornament("parchment"), new LayoutElement { IgnoresLayout = true },
            new VerticalGroup { Padding = new Padding(12, 8), Spacing = 2, ChildAlignment = Anchor.MiddleCenter },
            Kit.Row(8, new SceneObject("Icon", IconPlace) { new HorizontalGroup() }.Sized(StatusEffectIcon.Size, StatusEffectIcon.Size),
                answer.Object.Growing()),
            stake,
        };
        card.SetActive(false);
        return card;
    }

    /// <summary>Hangs under the enemy's panel, beside its spells, or below them where the board reaches under the panel.</summary>
    public void Arrange(bool isBesideSpells) => Object.Placed(
        isBesideSpells ? Vector2.UnitY : Vector2.One,
        new Vector2(0, -HealthBar.PanelHeight - Spacing - (isBesideSpells ? 0 : 2 * (StatusEffectIcon.Size + Spacing))));

    public void Show(BattleStatusEffect sign, int stackCount)
    {
        (answer.PlainText, stake.PlainText) = (sign.GetCall(stackCount) ?? "", sign.GetStake(stackCount));
        if (ShownId == sign.Id) return;
        ShownId = sign.Id;
        Object.SetActive(true);
        Bounce();
    }

    /// <summary>So that the blow is seen to come from here.</summary>
    public void Bounce()
    {
        if (ShownId == null) return;
        Engine.Tweens.Start(
            Transform, Tweened.LocalScale, new Vector3(BounceSize), Vector3.One, BounceSeconds, new TweenOptions(Ease.CubicOut));
    }

    public void Hide()
    {
        ShownId = null;
        Object.SetActive(false);
    }

    static Label Line(float size, Color color, bool bold)
    {
        var line = Kit.Text("", size, color, bold, Anchor.MiddleCenter);
        line.Shrinks = true;
        return line;
    }
}
