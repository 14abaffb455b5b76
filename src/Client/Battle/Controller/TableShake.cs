using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The table trembles under the camera, and the gamepad in the player's hands.</summary>
/// <param name="world">Sees the fighters.</param>
sealed class TableShake(BattleStage stage, Camera? world)
{
    /// <summary>The smallest match.</summary>
    const int FewestGems = 3;

    int destroyedGemValue;

    /// <summary>The more gems have broken since the last <see cref="End"/>, the harder it shakes.</summary>
    public void Add(int gemValue) => destroyedGemValue += gemValue;

    public void EmitFor(MatchData match)
    {
        Add(match.GetGemValue());
        var velocity = new Vector3(0, (destroyedGemValue - FewestGems + 2) * -0.16f, 0);
        stage.CameraShake.Emit(velocity);
        Vibrate(velocity);
        if (match.MatchColor.IsManaGemType()) LightGamepad(match.MatchColor, velocity);
    }

    /// <summary>The board has come to rest.</summary>
    public void End() => destroyedGemValue = 0;

    public void EmitAt(Vector3 place, Vector3 velocity)
    {
        stage.CameraShake.EmitAt(place, velocity);
        Vibrate(velocity, place);
    }

    /// <param name="place">Where it comes from: the hand on that side feels more.</param>
    public void Vibrate(Vector3 velocity, Vector3? place = null, float dampener = 5)
    {
        var intensity = ControllerManager.CalculateVibrationIntensityFromVelocity(velocity, dampener);
        var balance = place is { } point ? VibrationData.CalculatePositionalBalanceFromWorldPosition(world, point) : default;
        ControllerManager.Inst?.VibrateController(
            intensity, ControllerManager.EstimateVibrationDurationFromIntensity(intensity), delay: 0, balance);
    }

    /// <summary>It shines in the colour of the gems for as long as it shakes.</summary>
    static void LightGamepad(GemColor color, Vector3 velocity)
    {
        var seconds = ControllerManager.EstimateVibrationDurationFromIntensity(
            ControllerManager.CalculateVibrationIntensityFromVelocity(velocity));
        ControllerManager.Inst?.AddControllerLighting(
            ColorPaletteManager.GetColorForGem(color), seconds * 0.75f, seconds * 0.25f, delayOff: 0.05f);
    }
}
