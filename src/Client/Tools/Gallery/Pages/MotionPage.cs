using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Every ease as a race of gems, with room for those that run beyond their goal.</summary>
sealed class MotionPage : Component
{
    static readonly Ease[] eases = [Ease.Linear, Ease.QuadOut, Ease.CubicInOut, Ease.ExpoOut, Ease.BounceOut, Ease.BackOut,
        Ease.ElasticOut, Ease.Spring];
    readonly List<(RectTransform Runner, Ease Ease)> runners = [];
    bool isThere;

    public static SceneObject Build()
    {
        var race = new MotionPage();
        var tracks = eases.Select(race.AddTrack).ToArray();
        var panel = Kit.Panel(
            [Kit.Heading("Eight ways to get there"), Kit.Divider(), .. tracks, Kit.Spacer(), Kit.CallToAction("Run", race.Run)]);
        panel.Add(race);
        return panel;
    }

    SceneObject AddTrack(Ease ease)
    {
        var runner = new RectTransform { SizeDelta = new Vector2(56) };
        runner.AnchorMin = new Vector2(0, 0.5f);
        runner.AnchorMax = new Vector2(0, 0.5f);
        runners.Add((runner, ease));
        return Kit.Row(20,
            Kit.Note($"{ease}").Object.Sized(170),
            new SceneObject("Track", new RectTransform())
            {
                new Image { Color = Palette.Cream.WithAlpha(0.06f) },
                new SceneObject("Room",
                    new RectTransform { AnchorMin = new Vector2(0.24f, 0), AnchorMax = new Vector2(0.76f, 1), SizeDelta = Vector2.Zero })
                {
                    new SceneObject("Runner", runner) { new Image { Sprite = Kit.Sprite("SA_ElementTypes[light]") } },
                },
            }.Sized(height: 60, flexible: 1));
    }

    void Run()
    {
        isThere = !isThere;
        var goal = new Vector2(isThere ? 1 : 0, 0.5f);
        foreach (var (runner, ease) in runners)
            Engine.Tweens.Start(runner, Tweened.Anchors, (goal, goal), 1.2f, new TweenOptions(ease));
    }
}
