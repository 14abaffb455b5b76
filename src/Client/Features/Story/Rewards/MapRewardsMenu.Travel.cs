using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

// The way to the next part.
public abstract partial class MapRewardsMenu
{
    const float RestSeconds = 0.6f, EaseOffSeconds = 2;

    bool isNextPartTold;

    public MapLitterContainer? NextMapLitterTile { get; private set; }

    /// <summary>Steps of zoom, away and back again.</summary>
    public float CameraZoomOutAmount { get; set; } = 5;
    public float PartCompleteFadeOutDuration { get; set; } = 0.35f;
    public float PartCompleteFadeInDuration { get; set; } = 0.25f;
    /// <summary>How long the light takes to run along the road.</summary>
    public float NextPartTravelTime { get; set; } = 1;

    /// <summary>With a road to it.</summary>
    protected abstract MapLitterContainer? FindNextPlace();

    /// <summary>What else changes when the light has reached it.</summary>
    protected virtual IEnumerator<Wait> MoveOnAsync()
    {
        yield break;
    }

    /// <summary>The same without any delay.</summary>
    protected virtual void MoveOnAtOnce()
    {
    }

    /// <summary>True when there is something to ask before this screen goes.</summary>
    bool AsksForRating() => RateUsManager.Inst?.ShowPendingRateUsPrompt(CloseMenu) == true;

    IEnumerator<Wait> TravelAsync()
    {
        RewardCanvasGroup.BeginSetActivatedStateAndFade(false, PartCompleteFadeOutDuration, onlyRaycasts: false);
        PartCompleteLabelCanvasGroupController.BeginSetActivatedStateAndFade(false, PartCompleteFadeOutDuration, onlyRaycasts: false);
        ContinueTextShowTransition.BeginReverseTransition();
        NextMapLitterTile = FindNextPlace();
        Map?.InputSettings.AddCameraZoom(-CameraZoomOutAmount);
        foreach (var line in MapLitterTile.IfExists()?.DisplayLines.ToArray() ?? []) yield return Wait.For(LightUpAsync(line));
        yield return Wait.For(MoveOnAsync());
        yield return Wait.While(() => Map is { IsCameraBlending: true } || PartCompleteLabelCanvasGroupController.Alpha > 0);
        if (NextMapLitterTile.Exists())
        {
            NextMapLitterTile.SetLitterAddress(AssetAddressUtility.MapLitter(GetPart(NextPart).TileFilebase), randomiseRotation: false);
            yield return Wait.While(() => NextMapLitterTile.Exists() && !NextMapLitterTile.MapLitterObject.Exists());
        }
        Celebrate(strength: 0.4f);
        ShowNextPart();
        yield return Wait.Seconds(PartCompleteFadeInDuration);
        yield return Wait.While(() => Map is { IsCameraBlending: true });
        yield return Wait.Seconds(RestSeconds);
        if (!AsksForRating()) CloseMenu();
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
        var fast = line.SimulationSpeed;
        var start = Engine.Clock.Time;
        while (line.Exists() && Engine.Clock.Time - start < duration)
        {
            line.SimulationSpeed = fast + (1 - fast) * Math.Clamp((float)(Engine.Clock.Time - start) / duration, 0, 1);
            yield return Wait.NextFrame;
        }
        if (line.Exists()) line.SimulationSpeed = 1;
    }

    void ResetNextMapLitterDisplayLineSimulationSpeed()
    {
        foreach (var line in NextMapLitterTile.IfExists()?.DisplayLines ?? []) line.SimulationSpeed = 1;
    }

    void ShowNextPart()
    {
        isNextPartTold = true;
        PartCompleteLabel.SetLocalizedText("[PART_N_UNLOCKED]", NextPart + 1);
        PartCompleteLabelCanvasGroupController.BeginFadeInByRate(PartCompleteFadeInDuration);
        if (NextMapLitterTile.Exists()) Map!.BeginMoveCameraOverPosition(NextMapLitterTile.Transform.Position, canDragTarget: false);
        Map?.InputSettings.AddCameraZoom(CameraZoomOutAmount);
    }

    void SkipTravel()
    {
        travel.Kill();
        // The light may have been on its way.
        foreach (var line in MapLitterTile.IfExists()?.DisplayLines ?? []) line.SimulationSpeed = 1;
        if (NextMapLitterTile.Exists())
        {
            var address = AssetAddressUtility.MapLitter(GetPart(NextPart).TileFilebase);
            if (NextMapLitterTile.LoadingLitterAddress != address) NextMapLitterTile.SetLitterAddress(address, randomiseRotation: false);
            MoveOnAtOnce();
            if (NextMapLitterTile.DisplayLines.Count > 0) ResetNextMapLitterDisplayLineSimulationSpeed();
            else RestartRoad();
        }
        ShowNextPart();
        // It may still be on its way out.
        ContinueTextShowTransition.KillTransition();
        ContinueTextShowTransition.InstantSkip();
    }

    void RestartRoad()
    {
        if (!MapLitterTile.Exists()) return;
        Map!.CreateDisplayLineBetweenLitter(MapLitterTile, NextMapLitterTile!, NodeLinkEffect.New);
        foreach (var line in MapLitterTile.DisplayLines)
        {
            line.Stop(withChildren: false, ParticleStop.Clear);
            line.Prewarms = true;
            line.Play(withChildren: false);
        }
    }
}
