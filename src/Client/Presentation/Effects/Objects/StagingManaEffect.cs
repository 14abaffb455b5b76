using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Counts what has been gathered for a spell and is still to be poured into it.</summary>
public sealed class StagingManaEffect : VyrnBehaviour
{
    const float SecondsToGo = 0.15f;

    public required Label Label { get; init; }
    public int ManaValue { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        ManaValue = 0;
    }

    public void SetValue(int newValue)
    {
        Label.SetLocalizedText(newValue);
        ManaValue = newValue;
    }

    public void Destroy() => Engine.Tweens.Start(Transform, Tweened.LocalScale, Vector3.Zero, SecondsToGo,
        new TweenOptions(Ease.BounceIn, OnDone: () => ObjectPoolController.Destroy(Object)));
}
