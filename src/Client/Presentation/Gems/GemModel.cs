using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a gem of one type looks and moves. Its feelings are numbers of its animator.</summary>
public sealed class GemModel : VyrnBehaviour
{
    const float Size = 0.97f;

    static readonly Vector3 numeralPlace = new(0.21f, -0.31f, -0.2f);

    /// <summary>By colour: the picture and the light of each element.</summary>
    internal static readonly (string Picture, Magic Magic)[] Kinds =
    [
        ("ice", Magic.Ice), ("poison", Magic.Poison), ("fire", Magic.Fire), ("light", Magic.Light),
        ("dark", Magic.Dark), ("skull", Magic.Bone),
    ];

    static readonly AnimatorController feelings = CreateFeelings();

    [Template("PF_Gem_000")] static SceneObject BuildBlue() => Build("ice");
    [Template("PF_Gem_001")] static SceneObject BuildGreen() => Build("poison");
    [Template("PF_Gem_002")] static SceneObject BuildRed() => Build("fire");
    [Template("PF_Gem_003")] static SceneObject BuildYellow() => Build("light");
    [Template("PF_Gem_004")] static SceneObject BuildPurple() => Build("dark");
    [Template("PF_Gem_005")] static SceneObject BuildSkull() => Build("skull");
    [Template("PF_Gem_100")] static SceneObject BuildLamp() => Build("lamp");
    [Template("PF_Gem_101")] static SceneObject BuildBox() => Build("box");
    [Template("PF_Gem_102")] static SceneObject BuildEdge() => Build("edge");

    static SceneObject Build(string kind)
    {
        var picture = new SpriteRenderer { Sprite = Kit.Sprite($"SA_ElementTypes[{kind}]") };
        var numeral = new SpriteRenderer();
        var place = new Transform();
        var model = new SceneObject("Gem")
        {
            new GemModel(), new GemAudio(), new Animator { Controller = feelings }, new PoolableObject { MaxPoolSize = 80 },
            new SceneObject("Body") { new SceneObject("Stone", new Transform { LocalScale = new Vector3(Size) }) { picture } },
            new GemSymbol { Numeral = numeral, NumeralPlace = place },
            new SceneObject("Level", place)
            {
                new SceneObject("Numeral", new Transform { LocalPosition = numeralPlace, LocalScale = new Vector3(0.36f) }) { numeral },
            },
        };
        model.SetLayerDown(RenderLayers.Interface3D);
        return model;
    }

    /// <summary>Called by the animation in which the gem breaks; whoever broke it waits for this.</summary>
    public void SwitchOff() => Object.SetActive(false);

    static AnimatorController CreateFeelings() => new("Gem",
    [
        new AnimatorLayer("State", [new("Rest", "Rest"), new("Locked", "Wait"), new("Shake", "Shake"), new("Broken", "Break")],
        [
            new(null, "Broken", [new("Destroy")], Blend: 0), new("Broken", "Rest", [new("Destroy", ConditionKind.False)], Blend: 0),
            new("Rest", "Shake", [new("Shake")]), new("Shake", "Rest", [new("Shake", ConditionKind.False)]),
            new("Rest", "Locked", [new("Locked")]), new("Locked", "Rest", [new("Locked", ConditionKind.False)]),
            new("Locked", "Shake", [new("Shake")]),
        ]),
        new AnimatorLayer("Attention", [new("Calm", "Calm"), new("Highlight", "Glow")],
            [new("Calm", "Highlight", [new("Highlight")]), new("Highlight", "Calm", [new("Dehighlight")])]),
    ],
    [
        Clip("Rest", "Stone", [], (0, 1, 0)),
        Clip("Wait", "Stone", [], (0, 1, 0), (0.45f, 1.09f, 0), (0.9f, 1, 0)),
        Clip("Shake", "Stone", [], (0, 1, 0), (0.04f, 1, 9), (0.12f, 1, -9), (0.16f, 1, 0)),
        Clip("Break", "Stone", [new ClipEvent(0, nameof(GemAudio.AudioTrigger)), new ClipEvent(0.12f, nameof(SwitchOff))],
            (0, 1, 0), (0.05f, 1.2f, 0), (0.12f, 0, 0)),
        Clip("Calm", "Body", [], (0, 1, 0)),
        Clip("Glow", "Body", [], (0, 1, 0), (0.2f, 1.14f, -5), (0.6f, 1.14f, 5), (0.8f, 1, 0)),
    ]);

    static AnimationClip Clip(string name, string part, ClipEvent[] events, params (float Time, float Scale, float Turn)[] keys) => new(
        name, MathF.Max(keys[^1].Time, 0.1f), loops: events.Length == 0, new Dictionary<string, PoseKey[]>
        {
            [part] = [.. keys.Select(key =>
                new PoseKey(key.Time, new PartPose(Vector3.Zero, new Vector3(0, 0, key.Turn), new Vector3(key.Scale))))],
        }, events);
}
