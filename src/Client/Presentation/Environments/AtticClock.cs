using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Somebody has wound it up. Nobody has ever set it.</summary>
static class AtticClock
{
    const float Second = -6;

    static readonly AnimationClip tick = new("Tick", 1, loops: true, new Dictionary<string, PoseKey[]>(),
        [new ClipEvent(0.5f, nameof(TransformEventData.OffsetLocalRotationZ), Second)]);

    public static void Place(SceneObject root, Vector3 place, float size)
    {
        if (Engine.Current.Figures.Find("Scenery/Props/clock")?.Instantiate(root.Transform) is not { } clock) return;
        clock.Transform.LocalPosition = place;
        clock.Transform.LocalScale = new Vector3(size);
        clock.BelongsToSet();
        var hand = clock.Transform.GetChildWithName("Hand")!.Object;
        foreach (var part in hand.GetComponentsInChildren<MeshRenderer>()) (part.IsSet, part.ThrowsShadow) = (false, false);
        hand.Add(new TransformEventData());
        hand.Add(new Animator
        {
            Controller = new AnimatorController("Clock", [new AnimatorLayer("Clock", [new("Tick", "Tick")], [])], [tick]),
        });
    }
}
