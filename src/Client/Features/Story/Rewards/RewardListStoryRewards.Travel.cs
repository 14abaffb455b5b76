using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

// The way to the next part.
public sealed partial class RewardListStoryRewards
{
    const float MomentSeconds = 0.3f, RestSeconds = 0.6f, EaseOffSeconds = 2;

    MapLitterContainer? nextTile;

    /// <summary>Steps of zoom, away and back again.</summary>
    public float CameraZoomOutAmount { get; set; } = 5;
    public float PartCompleteFadeOutDuration { get; set; } = 0.35f;
    public float PartCompleteFadeInDuration { get; set; } = 0.25f;
    /// <summary>How long the light takes to run along the road.</summary>
    public float NextPartTravelTime { get; set; } = 1;

    int NextPart => data.PartIndex + 1;

    IEnumerator<Wait> NextPartSequenceAsync()
    {
        RewardCanvasGroup.BeginSetActivatedStateAndFade(false, PartCompleteFadeOutDuration, onlyRaycasts: false);
        PartCompleteLabelCanvasGroupController.BeginSetActivatedStateAndFade(false, PartCompleteFadeOutDuration, onlyRaycasts: false);
        ContinueTextShowTransition.BeginReverseTransition();
        nextTile = Map?.GetMapLitterForQuest(data.QuestId, NextPart);
        Map?.InputSettings.AddCameraZoom(-CameraZoomOutAmount);
        foreach (var line in MapLitterTile.IfExists()?.DisplayLines.ToArray() ?? []) yield return Wait.For(LightUpAsync(line));
        if (nextTile.Exists()) nextTile.SetState(MapLitterContainer.State.Active, instant: false, useScales: true);
        yield return Wait.Seconds(MomentSeconds);
        Map?.MoveCharacterPin(nextTile);
        yield return Wait.Seconds(MomentSeconds);
        if (MapLitterTile.Exists()) MapLitterTile.SetState(MapLitterContainer.State.Complete, instant: false, useScales: true);
        while (Map is { IsCameraBlending: true } || PartCompleteLabelCanvasGroupController.Alpha > 0) yield return Wait.NextFrame;
        if (nextTile.Exists())
        {
            nextTile.SetLitterAddress(AssetAddressUtility.MapLitter(GetPart(NextPart).TileFilebase), randomiseRotation: false);
            while (nextTile.Exists() && !nextTile.MapLitterObject.Exists()) yield return Wait.NextFrame;
        }
        Celebrate(strength: 0.4f);
        ShowNextPart();
        yield return Wait.Seconds(PartCompleteFadeInDuration);
        while (Map is { IsCameraBlending: true }) yield return Wait.NextFrame;
        yield return Wait.Seconds(RestSeconds);
        CloseMenu();
    }

    /// <summary>The light runs to the next place, and then walks as it does elsewhere.</summary>
    IEnumerator<Wait> LightUpAsync(ParticleSystem line)
    {
        line.StartColor = Map!.GetLineDisplayColor(NodeLinkEffect.Existing);
        line.SimulationSpeed = line.StartLifetime.Max / NextPartTravelTime;
        yield return Wait.Seconds(NextPartTravelTime);
        Engine.Tasks.Start(EaseOffSimulationSpeedAsync(line, EaseOffSeconds));
        ResetNextMapLitterDisplayLineSimulationSpeed();
    }

    static IEnumerator<Wait> EaseOffSimulationSpeedAsync(ParticleSystem line, float duration)
    {
        if (!line.Exists()) yield break;
        var (fast, start) = (line.SimulationSpeed, Engine.Clock.Time);
        while (line.Exists() && Engine.Clock.Time - start < duration)
        {
            line.SimulationSpeed = fast + (1 - fast) * Math.Clamp((float)(Engine.Clock.Time - start) / duration, 0, 1);
            yield return Wait.NextFrame;
        }
        if (line.Exists()) line.SimulationSpeed = 1;
    }

    void ResetNextMapLitterDisplayLineSimulationSpeed()
    {
        foreach (var line in nextTile.IfExists()?.DisplayLines ?? []) line.SimulationSpeed = 1;
    }

    void ShowNextPart()
    {
        PartCompleteLabel.SetLocalizedText("[PART_N_UNLOCKED]", NextPart + 1);
        PartCompleteLabelCanvasGroupController.BeginFadeInByRate(PartCompleteFadeInDuration);
        if (nextTile.Exists()) Map!.BeginMoveCameraOverPosition(nextTile.Transform.Position, canDragTarget: false);
        Map?.InputSettings.AddCameraZoom(CameraZoomOutAmount);
    }

    void SkipNextPart()
    {
        travel.Kill();
        if (nextTile.Exists())
        {
            var address = AssetAddressUtility.MapLitter(GetPart(NextPart).TileFilebase);
            if (nextTile.LoadingLitterAddress != address) nextTile.SetLitterAddress(address, randomiseRotation: false);
            nextTile.SetState(MapLitterContainer.State.Active, instant: true, useScales: true);
            if (MapLitterTile.Exists()) MapLitterTile.SetState(MapLitterContainer.State.Complete, instant: true, useScales: true);
            Map?.MoveCharacterPin(nextTile);
            if (nextTile.DisplayLines.Count > 0) ResetNextMapLitterDisplayLineSimulationSpeed();
            else RestartRoad();
        }
        ShowNextPart();
        ContinueTextShowTransition.InstantSkip();
    }

    void RestartRoad()
    {
        if (!MapLitterTile.Exists()) return;
        Map!.CreateDisplayLineBetweenLitter(MapLitterTile, nextTile!, NodeLinkEffect.New);
        foreach (var line in MapLitterTile.DisplayLines)
        {
            line.Stop(withChildren: false, ParticleStop.Clear);
            line.Prewarms = true;
            line.Play(withChildren: false);
        }
    }
}
