using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a spell is seen. If the eye moved, the tray would slide from under the gems; so whoever casts comes closer to it, as a
/// piece in a hand does, and stands back as soon as the spell is on its way.</summary>
sealed class SpellCloseUp(BattleStage stage)
{
    const float Closer = 1.6f, SecondsToCome = 0.2f, SecondsToStandBack = 0.3f;

    /// <summary>Whoever is larger has less room beside the gems.</summary>
    const float UsualSize = 2.8f;

    public void Begin(BattleCharacterController caster)
    {
        if (caster is not { SpellCastCameraTarget: { } seen, Transform.Parent: { } place }) return;
        var size = MathF.Max(caster.CharacterSpellCameraWidth, caster.CharacterSpellCameraHeight);
        var way = stage.LandscapeBoardCamera.Transform.Position + caster.CharacterSpellCameraPosition
            - seen.Transform.Position - caster.CharacterSpellCameraLookAtOffset;
        way *= Closer * MathF.Min(1, UsualSize / size) / way.Length();
        Move(caster, place.ToLocal(place.ToWorldPoint(BattleFighters.PlaceOf(caster)) + way), SecondsToCome, Ease.CubicOut);
    }

    public static void End(BattleCharacterController caster) =>
        Move(caster, BattleFighters.PlaceOf(caster), SecondsToStandBack, Ease.CubicInOut);

    static void Move(BattleCharacterController caster, Vector3 place, float seconds, Ease ease)
    {
        if (caster.Exists()) Engine.Current.Tweens.Start(caster.Transform, Tweened.LocalPosition, place, seconds, new TweenOptions(ease));
    }
}
