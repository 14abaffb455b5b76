using System.Numerics;

namespace Ostrevan.Client;

public partial class PuzzleSpellUI
{
    public const float Width = 168, Height = 204, SmallSize = 64;
    const float MedalSize = 100, PipSize = 26, BandMargin = 15;
    private protected const int MostCharges = 4;

    Label? name, readyName;
    Image? shade;

    /// <summary>A spell of the enemy, which tells no more than how full it is.</summary>
    public static Template<PuzzleSpellUI> EnemyTemplate { get; } = new("EnemySpell", static () =>
    {
        var ready = Kit.Box("Ready");
        ((RectTransform)ready.Transform).Stretch(-3, -3, -3, -3);
        ready.Add(new Image { Sprite = Kit.Sprite("SA_PuzzleBattleUI[spellready_ring]"), RaycastTarget = false });
        var slot = new PuzzleSpellUI { SpellReadyIcon = ready };
        _ = new SceneObject("EnemySpell", new RectTransform())
        {
            new Image { Color = Color.Clear }, slot, slot.Button, slot.BuildMedal().Within(Vector2.Zero, Vector2.One), ready,
            new SceneObject("Staging", slot.StagingEffectParent),
        }.Sized(SmallSize, SmallSize);
        return slot;
    });

    [Template("PF_PlayerSpell_00")] static SceneObject BuildBlue() => Build(ManaSourceType.Blue);
    [Template("PF_PlayerSpell_01")] static SceneObject BuildGreen() => Build(ManaSourceType.Green);
    [Template("PF_PlayerSpell_02")] static SceneObject BuildRed() => Build(ManaSourceType.Red);
    [Template("PF_PlayerSpell_03")] static SceneObject BuildYellow() => Build(ManaSourceType.Yellow);
    [Template("PF_PlayerSpell_04")] static SceneObject BuildPurple() => Build(ManaSourceType.Purple);
    [Template("PF_PlayerSpell_05")] static SceneObject BuildPower() => Build(ManaSourceType.Power);
    [Template("PF_PlayerSpell_06")] static SceneObject BuildCombo() => Build(ManaSourceType.Combo);
    [Template("PF_PlayerSpellCharged_00")] static SceneObject BuildChargedBlue() => BuildCharged(ManaSourceType.Blue);
    [Template("PF_PlayerSpellCharged_01")] static SceneObject BuildChargedGreen() => BuildCharged(ManaSourceType.Green);
    [Template("PF_PlayerSpellCharged_02")] static SceneObject BuildChargedRed() => BuildCharged(ManaSourceType.Red);
    [Template("PF_PlayerSpellCharged_03")] static SceneObject BuildChargedYellow() => BuildCharged(ManaSourceType.Yellow);
    [Template("PF_PlayerSpellCharged_04")] static SceneObject BuildChargedPurple() => BuildCharged(ManaSourceType.Purple);
    [Template("PF_PlayerSpellCharged_05")] static SceneObject BuildChargedPower() => BuildCharged(ManaSourceType.Power);
    [Template("PF_PlayerSpellCharged_06")] static SceneObject BuildChargedCombo() => BuildCharged(ManaSourceType.Combo);

    /// <summary>A place for a spell that the hero does not have, or may not have yet.</summary>
    [Template("PF_PlayerSpell_Locked")]
    static SceneObject BuildLocked()
    {
        var sign = new Image { KeepsAspect = true, RaycastTarget = false };
        var level = Kit.Text("", FontSizes.Body, Palette.Quiet, bold: true, Anchor.MiddleCenter);
        var slot = new PuzzleSpellUI { EmptyIcon = new TWImage { Image = sign }, UnlockedLevelText = level };
        var body = new Image
        {
            Sprite = Kit.Sprite("SA_CommonComponents[slot]"), Mode = ImageMode.Sliced, Color = Color.White.WithAlpha(0.6f),
        };
        var focus = Kit.Stretched(Kit.Ornament("focus"));
        return new SceneObject("LockedSpell", new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            body, slot, slot.EmptyIcon, slot.Button, new ControlLook { Body = body, Normal = body.Sprite, Focus = focus },
            Band(Kit.Stretched(sign), 60, 56), Band(level, 128, 40), focus,
        };
    }

    static SceneObject Build(ManaSourceType source) => Dress(new PuzzleSpellUI(), source);

    static SceneObject BuildCharged(ManaSourceType source)
    {
        var slot = new PuzzleSpellUICharged();
        var places = slot.ChargedSpellReadyObjects.Select(static sign =>
            new SceneObject("Charge", new RectTransform()) { Kit.Ornament("pip_off"), sign }.Sized(PipSize, PipSize));
        var card = Dress(slot, source);
        card.Add(Band(Kit.Row(2, [.. places]), 104, PipSize));
        return card;
    }

    /// <summary>A wooden card with the spell's medal; ready, a sheet of parchment lies over the wood.</summary>
    static SceneObject Dress(PuzzleSpellUI slot, ManaSourceType source)
    {
        var magic = GemModel.Kinds.SafeGet((int)source, default).Magic ?? Magic.Light;
        var medal = slot.BuildMedal().Sized(MedalSize, MedalSize);
        (slot.ManaSource, slot.name, slot.readyName, slot.ManaBarText) = (source, Words(Palette.Cream),
            Words(Palette.Ink), Words(Palette.Quiet));
        (slot.shade = Kit.Ornament("parchment")).Color = Color.Clear;
        slot.SpellReadyIcon = new SceneObject("Ready", new RectTransform().Stretch())
        {
            Kit.Ornament("parchment"), Band(slot.readyName, 122, 34), Band(Words(Color.Parse("8a1f1a"), "[READY]"), 154, 30),
            Kit.Stretched(slot.shade),
        };
        (slot.SpellReadyShinyEffect, slot.ReadyEffectGroup, slot.InitialReadyEffects) = (ShineEffect.Create(),
            BuildReadyEffect(source), [Burst(magic)]);
        var card = Kit.Pressable(
            "Card", slot.Button, "panel", Band(slot.name, 122, 34), Band(slot.ManaBarText, 154, 30), slot.SpellReadyIcon,
            slot.SpellReadyShinyEffect, medal.Placed(new Vector2(0.5f, 1), new Vector2(0, -16)), slot.InitialReadyEffects[0]);
        return new SceneObject("Spell", new RectTransform { SizeDelta = new Vector2(Width, Height) })
        {
            slot, slot.ReadyEffectGroup, card.Within(Vector2.Zero, Vector2.One),
            new SceneObject("Staging", slot.StagingEffectParent).Placed(new Vector2(0.5f, 1)),
        };
    }

    static SceneObject BuildReadyEffect(ManaSourceType source)
    {
        var effect = Engine.Current.Assets.Hold<Template>(AssetAddressUtility.SpellReadyEffectPrefab((int)source))!.Build();
        effect.SetActive(false);
        return effect;
    }

    public void SetName(string text)
    {
        if (name == null || readyName == null) return;
        name.PlainText = text;
        readyName.PlainText = text;
    }

    /// <summary>Fills up with mana, round the spell's picture.</summary>
    SceneObject BuildMedal()
    {
        var mana = new Image { Mode = ImageMode.Filled, FillMethod = FillMethod.Vertical, RaycastTarget = false };
        var picture = new Image { RaycastTarget = false };
        (IconImage, ManaBarFillImage, ManaProgressBar) = (new TWImage { Image = picture }, new TWImage { Image = mana },
            new ProgressBar { ImageProgress = mana });
        return new SceneObject("Medal", new RectTransform())
        {
            ManaProgressBar, IconImage, ManaBarFillImage, Kit.Ornament("ring_quiet"),
            new SceneObject("Mana", new RectTransform()) { mana }.Within(new Vector2(0.06f), new Vector2(0.94f)),
            new SceneObject("Round", new RectTransform()) { new SoftMask { Sprite = Kit.Effect("disc") }, Kit.Stretched(picture) }
                .Within(new Vector2(0.2f), new Vector2(0.8f)),
        };
    }

    /// <summary>When the mana has risen to the top.</summary>
    static ParticleSystem Burst(Magic magic)
    {
        var burst = new ParticleSystem
        {
            Duration = 0.1f, PlaysOnAwake = false, StartDelay = ManaBarFillDuration, Bursts = [new(0, 18)], StartLifetime = (0.4f, 0.7f),
            StartSpeed = (120, 340), Drag = 3, StartSize = (10, 22), StartColor = magic.Bright, Shape = ParticleShape.Circle(50),
            ColorOverLifetime = new ColorGradient((0.3f, Color.White), (1, Color.White.WithAlpha(0))),
        };
        _ = new SceneObject("Burst",
            new RectTransform { SizeDelta = Vector2.Zero }) { burst, new ParticleGraphic { Sprite = Kit.Effect("soft") } };
        return burst;
    }

    static Label Words(Color color, string text = "")
    {
        var label = Kit.Text(text, FontSizes.Note, color, bold: true, Anchor.MiddleCenter);
        label.Wraps = false;
        return label;
    }

    /// <param name="top">From the upper edge of the card.</param>
    static SceneObject Band(SceneObject part, float top, float height)
    {
        var place = (RectTransform)part.Within(Vector2.UnitY, Vector2.One).Transform;
        place.OffsetMin = new Vector2(BandMargin, -top - height);
        place.OffsetMax = new Vector2(-BandMargin, -top);
        return part;
    }
}
