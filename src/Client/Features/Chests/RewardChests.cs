using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The chests as they stand on the table: each drops, rattles and springs open; the rarer, the longer it holds out and the
/// brighter it gets.</summary>
static class RewardChests
{
    const float Height = 0.9f, Opened = 112, SecondsInLight = 0.55f;

    static readonly Color gold = new(1, 0.78f, 0.36f);
    static readonly ColorGradient fading = new((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));

    [Template("Chests/PF_ChestRegular_00"), Template("Chests/PF_ChestStory_00")]
    static SceneObject Build00() => Build(0);

    [Template("Chests/PF_ChestRegular_01"), Template("Chests/PF_ChestStory_01")]
    static SceneObject Build01() => Build(1);

    [Template("Chests/PF_ChestRegular_02"), Template("Chests/PF_ChestStory_02")]
    static SceneObject Build02() => Build(2);

    [Template("Chests/PF_ChestRegular_03"), Template("Chests/PF_ChestStory_03")]
    static SceneObject Build03() => Build(3);

    [Template("Chests/PF_ChestRegular_04"), Template("Chests/PF_ChestStory_04")]
    static SceneObject Build04() => Build(4);

    static SceneObject Build(int tier)
    {
        var chest = Engine.Current.Figures.Find($"Chests/ChestRegular_{tier:00}")!.Build();
        var (clip, opening) = Open(tier);
        var camera = ChestStage.CreateCamera();
        chest.Add(new Animator
        {
            Controller = new AnimatorController(clip.Name, [new AnimatorLayer("", [new AnimatorState(clip.Name, clip.Name)], [])], [clip]),
        });
        var rarity = RewardUtility.GetResourceRarityColorIndex(ResourceCache.TypeHash["ChestRegular"], tier);
        chest.Add(new RewardChest { ChestAnimator = chest.GetComponent<Animator>(), AnimatingCamera = camera, Rarity = rarity });
        chest.Add(new SceneObject("View", ChestStage.CreateEye()) { camera, new ChestView { Camera = camera } });
        AddLight(chest, tier, opening, ColorPaletteManager.GetColorForRarity(rarity));
        return chest;
    }

    /// <summary>Also tells when the lid flies up.</summary>
    static (AnimationClip Clip, float Opening) Open(int tier)
    {
        const float landing = 0.3f, hop = 0.24f;
        var hops = 1 + tier;
        var opening = landing + 0.35f + hops * hop + 0.2f;
        List<PoseKey> body =
        [
            new(0, Pose(new Vector3(0, 3.4f, 0), turn: 9)), new(landing, Pose(default), Ease.QuadIn),
            new(landing + 0.07f, Pose(default, wide: 1.1f, tall: 0.84f), Ease.QuadOut), new(landing + 0.3f, PartPose.Rest, Ease.BackOut),
        ];
        List<ClipEvent> events = [Sound(landing, "Chest_Land"), Sound(opening, "Chest_Open")];
        List<PoseKey> lid = [new(0, PartPose.Rest), new(landing + 0.35f, PartPose.Rest)];
        for (var i = 0; i < hops; i++)
        {
            var begin = landing + 0.35f + i * hop;
            var size = 0.5f + (i + 1f) / hops;
            body.Add(new(begin + hop * 0.4f, Pose(new Vector3(0, 0.11f * size, 0), turn: (i % 2 == 0 ? 4 : -4) * size), Ease.QuadOut));
            body.Add(new(begin + hop, PartPose.Rest, Ease.QuadIn));
            events.Add(Sound(begin + hop, "Chest_Rattle"));
            lid.Add(new(begin + hop * 0.5f, LidAt(5 * size), Ease.QuadOut));
            lid.Add(new(begin + hop, PartPose.Rest, Ease.QuadIn));
        }
        body.Add(new(opening, Pose(default, wide: 1.09f, tall: 0.82f), Ease.CubicOut));
        body.Add(new(opening + 0.12f, Pose(new Vector3(0, 0.16f, 0), wide: 0.95f, tall: 1.1f), Ease.CubicOut));
        body.Add(new(opening + 0.34f, PartPose.Rest, Ease.BounceOut));
        lid.Add(new(opening, PartPose.Rest));
        lid.Add(new(opening + 0.3f, LidAt(Opened), Ease.BackOut));
        PoseKey[] view =
        [
            new(0, PartPose.Rest), new(landing, PartPose.Rest), new(landing + 0.04f, Pose(new Vector3(0, -0.09f, 0))),
            new(landing + 0.16f, PartPose.Rest, Ease.ElasticOut), new(opening, Pose(new Vector3(0, -0.25f, 1.1f)), Ease.SineInOut),
            new(opening + 0.5f, Pose(new Vector3(0, 0.35f, 0.3f)), Ease.CubicOut),
        ];
        var end = opening + SecondsInLight;
        var tracks = new Dictionary<string, PoseKey[]> { ["Body"] = [.. body], ["Lid"] = [.. lid], ["View"] = view };
        return (new AnimationClip(
            "ChestOpens", end, loops: false, tracks, [.. events, new ClipEvent(end, nameof(RewardChest.AnimEventOpen))]), opening);

        static ClipEvent Sound(float at, string name) => new(at, nameof(RewardChest.PostAudioEvent), Text: name);
    }

    static PartPose Pose(Vector3 move, float turn = 0, float wide = 1, float tall = 1) =>
        new(move, new Vector3(0, 0, turn), new Vector3(wide, tall, wide));
    static PartPose LidAt(float degrees) => PartPose.Rest with { Turn = new Vector3(degrees, 0, 0) };

    static void AddLight(SceneObject chest, int tier, float opening, Color color)
    {
        var landing = 0.3f;
        var bright = Color.Lerp(color, gold, 0.35f);
        var inside = new Light { Color = bright, Range = 7 + tier };
        Add(chest, "Light", new Vector3(0, Height + 0.5f, -0.3f)).Add(inside);
        inside.Object.Add(new ChestGlow { Light = inside, Opening = opening, Intensity = 1.6f + 0.35f * tier });
        Add(chest, "Dust", new Vector3(0, 0.1f, 0), new ParticleSystem
        {
            Duration = 9, Bursts = [new(landing, 16)], StartLifetime = (0.5f, 0.9f), StartSpeed = (1, 2.2f),
            StartSize = (0.5f, 1.1f), Drag = 3,
            Shape = new ParticleShape { Kind = ParticleShapeKind.Circle, Radius = 1, Scale = new Vector3(1.2f, 1, 0.8f) },
            StartColor = new Color(0.62f, 0.5f, 0.44f, 0.34f), Velocity = new Vector3(0, 0.25f, 0),
            ColorOverLifetime = fading,
        }, Kit.EffectMaterial("smoke", Shading.Plain));
        Add(chest, "Flash", new Vector3(0, Height, 0), new ParticleSystem
        {
            Duration = 9, Bursts = [new(opening, 2)], StartLifetime = 0.55f, StartSpeed = 0,
            StartSize = 4.6f + 0.7f * tier, StartColor = bright, SizeOverLifetime = new((0, 0.3f), (0.25f, 1), (1, 0.75f)),
            ColorOverLifetime = fading,
        }, Kit.EffectMaterial("soft"));
        Add(chest, "Glow", new Vector3(0, Height, 0), new ParticleSystem
        {
            Duration = 9, StartDelay = opening, Rate = 16, StartLifetime = (0.5f, 0.8f), StartSpeed = (0.3f, 0.9f),
            StartSize = (1.6f, 2.4f), Shape = ParticleShape.Cone(20, 0.5f),
            StartColor = bright.WithAlpha(0.4f),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft"));
        Add(chest, "Sparks", new Vector3(0, Height, 0), new ParticleSystem
        {
            Duration = 9, Bursts = [new(opening + 0.03f, 26 + 16 * tier)], StartLifetime = (0.6f, 1.5f),
            StartSpeed = (3, 6.5f + tier * 0.6f), StartSize = (0.05f, 0.14f), MaxParticles = 200,
            StartColor = ParticleColor.Between(color, gold), Shape = ParticleShape.Cone(34, 0.4f), Force = new Vector3(0, -6, 0),
            Drag = 0.6f, ColorOverLifetime = fading,
        }, Kit.EffectMaterial("soft"), stretch: 0.05f);
        if (tier < 2) return;
        Add(chest, "Stars", new Vector3(0, Height, 0), new ParticleSystem
        {
            Duration = 9, Bursts = [new(opening + 0.05f, 5 * tier)], StartLifetime = (0.9f, 1.6f), StartSpeed = (2, 5),
            StartSize = (0.16f, 0.34f), StartRotation = (0, 360), Spin = (-180, 180),
            StartColor = bright, Shape = ParticleShape.Cone(40, 0.4f), Force = new Vector3(0, -3.2f, 0), Drag = 0.8f,
            ColorOverLifetime = fading,
        }, Kit.EffectMaterial("star"));
    }

    static SceneObject Add(
        SceneObject chest, string name, Vector3 place, ParticleSystem? system = null, Tabletop.Material? material = null, float stretch = 0)
    {
        var part = system == null ? new SceneObject(name) : Kit.Particles(name, system, material!, stretch);
        part.Transform.LocalPosition = place;
        chest.Add(part);
        return part;
    }
}
