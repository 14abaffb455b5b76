using System.Numerics;

namespace Ostrevan.Client;

/// <param name="endPosition">In the effects area.</param>
public delegate void OnTrailCompleteDelegate(int stageEffectIndex, int colorIndex, Vector3 endPosition);

// Light that flies over the interface in a bow, and tells when it has arrived. Places are those of the effects area; a "world" place
// is one of the whole interface.
public abstract partial class PuzzleGameUI
{
    const float ManaTrailSpeed = 2400, DamageTrailSpeed = 2500, SpreadPerTrail = 0.225f, WidestSpread = 0.5f, APTrailSeconds = 0.4f;

    static readonly Vector2 manaTrailMinMaxTravelTime = new(0.3f, 0.6f), damageTrailMinMaxTravelTime = new(0.25f, 0.5f);

    // How long a trail flies.

    public static float GetTrailTravelTime(Vector3 toDestination, float trailSpeed, Vector2 travelTimeClamps) =>
        Math.Clamp(toDestination.Length() / trailSpeed, travelTimeClamps.X, travelTimeClamps.Y);

    public static float GetManaTrailTravelTime(Vector3 toDestination) =>
        GetTrailTravelTime(toDestination, ManaTrailSpeed, manaTrailMinMaxTravelTime);

    public static float GetDamageTrailTravelTime(Vector3 toDestination) =>
        GetTrailTravelTime(toDestination, DamageTrailSpeed, damageTrailMinMaxTravelTime);

    public float GetEffectTrailTravelTime(Vector3 sourceEffectsAreaLocalPosition, Vector3 destinationWorldPosition, bool isDamageTrail)
    {
        var way = EffectsArea.ToLocal(destinationWorldPosition) - sourceEffectsAreaLocalPosition;
        return isDamageTrail ? GetDamageTrailTravelTime(way) : GetManaTrailTravelTime(way);
    }

    // One trail, and several at once.

    public void PlayTrailEffect(Template template, int stageEffectIndex, int colorIndex, IReadOnlyList<TrailEffect.TrailData> trailData,
        float fadeOutTime, OnTrailCompleteDelegate? onComplete, Transform? overrideEffectParentTransform = null,
        string mainImageIconAddress = "")
    {
        var trail = CreateEffect(template, Vector3.Zero, overrideEffectParentTransform).GetComponent<TrailEffect>()!;
        trail.Init(trailData, fadeOutTime: fadeOutTime, mainImageAddress: mainImageIconAddress);
        var end = trailData[^1].Point;
        Engine.Tasks.Start(FlyAsync(trail, () => onComplete?.Invoke(stageEffectIndex, colorIndex, end)), under: Object);
    }

    /// <summary>A trail that is taken away on its way has arrived too: the battle waits for it.</summary>
    IEnumerator<Wait> FlyAsync(TrailEffect trail, Action onArrived)
    {
        using (Show.Hold(Part.Light))
            yield return Wait.While(() => trail is { IsDestroyed: false, Playing: true, IsActiveAndEnabled: true });
        onArrived();
    }

    /// <param name="setDirectionStrength">How far all trails bow, and to which side; 0 lets them take turns.</param>
    public void PlayTrailEffect(
        Template template, Vector3 startEffectsAreaLocalPosition, Vector3 endEffectsAreaLocalPosition, int numTrails,
        float travelTime, OnTrailCompleteDelegate? onComplete, float setDirectionStrength = 0,
        float maxRandModifierPerTrail = SpreadPerTrail,
        float minTravelTimeRand = 0.8f, float maxTravelTimeRand = 1.1f, float firstHalfTravelTimeModifier = 1,
        float secondHalfTravelTimeModifier = 1,
        float fadeOutNormalizedTime = 0.25f, Transform? overrideEffectParentTransform = null,
        int stageEffectIndex = -1, int colorIndex = -1,
        string mainImageIconAddress = "")
    {
        var side = DrawSide();
        var spread = MathF.Min(numTrails * maxRandModifierPerTrail, WidestSpread);
        for (var i = 0; i < numTrails; i++)
        {
            var way = TrailEffect.CalculateTrailData(
                startEffectsAreaLocalPosition, endEffectsAreaLocalPosition,
                travelTime * new Between(minTravelTimeRand, maxTravelTimeRand).Draw(),
                BowOf(i, side, setDirectionStrength), spread, firstHalfTravelTimeModifier, secondHalfTravelTimeModifier);
            PlayTrailEffect(
                template, stageEffectIndex, colorIndex, way, travelTime * fadeOutNormalizedTime, onComplete, overrideEffectParentTransform,
                mainImageIconAddress);
        }
    }

    static int DrawSide() => Random.Shared.NextSingle() > 0.5f ? -1 : 1;

    static float BowOf(int trail, int side, float setStrength) => setStrength != 0 ? setStrength : trail % 2 == 0 ? -side : side;

    // Mana and action points.

    public void PlayManaTrailEffect(int stageEffectIndex, int colorIndex, Vector3 startEffectsAreaLocalPosition, Vector3 endWorldPosition,
        int numTrails, OnTrailCompleteDelegate? onComplete) => PlayManaTrailEffect(
        Effects.PlayerManaTrailEffectPrefabs[colorIndex], stageEffectIndex, colorIndex, startEffectsAreaLocalPosition,
        endWorldPosition, numTrails,
        onComplete, randomDirection: 0);

    public void PlayManaTrailEffect(Template template, int stageEffectIndex, int colorIndex, Vector3 startEffectsAreaLocalPosition,
        Vector3 endWorldPosition, int numTrails, OnTrailCompleteDelegate? onComplete, float randomDirection)
    {
        var end = EffectsArea.ToLocal(endWorldPosition);
        PlayTrailEffect(
            template, startEffectsAreaLocalPosition, end, numTrails,
            GetManaTrailTravelTime(end - startEffectsAreaLocalPosition), onComplete,
            randomDirection, stageEffectIndex: stageEffectIndex, colorIndex: colorIndex);
    }

    public void PlayAPTrailEffect(Vector3 startPos, Vector3 endPos, bool isPlayer, Action? onComplete) => PlayTrailEffect(
        Effects.ApGainedTrailEffectPrefab, startPos, endPos, numTrails: 1, APTrailSeconds, (_, _, _) => onComplete?.Invoke(),
        mainImageIconAddress: AssetAddressUtility.LocalAtlasedSpriteAddress(
            AssetAddressConstants.SA_PuzzleBattleUI, isPlayer ? "ap_active_player" : "ap_active_enemy"));

    // Damage.

    /// <param name="doOffset">Off, the trails fly straight.</param>
    /// <param name="overrideTravelTime">Above 0, in place of what the way takes.</param>
    public void PlayDamageTrailEffect(Template template, int stageEffectIndex, int elementIndex, Vector3 startEffectsAreaLocalPosition,
        Vector3 endPosition, int numTrails, OnTrailCompleteDelegate? onComplete, float randomDirectionStrength, bool doOffset,
        float overrideTravelTime = 0)
    {
        var way = endPosition - startEffectsAreaLocalPosition;
        var travelTime = overrideTravelTime > 0 ? overrideTravelTime : GetDamageTrailTravelTime(way);
        var side = DrawSide();
        var spread = new Between(0.05f, MathF.Min(numTrails * SpreadPerTrail, WidestSpread));
        for (var i = 0; i < numTrails; i++)
        {
            var bow = doOffset ? BowOf(i, side, randomDirectionStrength) * spread.Draw() : 0;
            var third = travelTime * new Between(0.9f, 1.1f).Draw() / 3;
            PlayTrailEffect(
                template, stageEffectIndex, elementIndex,
                [
                    new(startEffectsAreaLocalPosition, 2 * third),
                    new(startEffectsAreaLocalPosition + way / 2 + bow * new Vector3(way.Y, -way.X, 0), third), new(endPosition, 0),
                ], third / 2, onComplete);
        }
    }

    public void PlayDamageTrailEffect(
        int stageEffectIndex, int elementIndex, Vector3 startEffectsAreaLocalPosition, Vector3 endWorldPosition,
        int numTrails, OnTrailCompleteDelegate? onComplete, float randomDirection = 0, bool doOffset = true) => PlayDamageTrailEffect(
        Effects.PlayerElementalDamageTrailEffectPrefabs.SafeGet(elementIndex) ?? Effects.PlayerAttackTrailPrefab,
        stageEffectIndex, elementIndex,
        startEffectsAreaLocalPosition, EffectsArea.ToLocal(endWorldPosition), numTrails, onComplete, randomDirection, doOffset);

    public void PlayDamageTrailEffect(
        PuzzleBattleDamageData dmgData, Vector3 startPos, Vector3 endPos, Action<PuzzleBattleDamageData>? onHitAction,
        float randomDirection = 0, bool doOffset = true) => PlayDamageTrailEffect(
        stageEffectIndex: -1, (int)dmgData.ElementType, startPos, endPos, numTrails: 1, (_, _, _) =>
            onHitAction?.Invoke(dmgData), randomDirection,
        doOffset);
}
