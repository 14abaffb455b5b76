using System.Numerics;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>After a part of a season's story. It sets out the way so far by itself, and takes it away again.</summary>
public sealed class RewardListQuestRewards : MapRewardsMenu
{
    const string Placeholder = "None";

    MapLitterContainer[] previousLitterTiles = [];

    [Template(AssetAddressConstants.Menu_RewardsList_QuestRewards)]
    static SceneObject Build()
    {
        var menu = new RewardListQuestRewards();
        var root = Build(menu);
        // The season's screen has no map to lend, and would show through this one.
        menu.MenuReplaceType = ReplaceType.Replace;
        return root;
    }

    protected override IEnumerator<Wait> SetOutPlacesAsync()
    {
        var map = Map!;
        map.SetToPrimaryLevel();
        var arrival = SkipActiveCameraTransition();
        MapLitterTile = map.AddMapLitterTile(Given.QuestId, Given.PartIndex, Placeholder);
        previousLitterTiles = [.. Enumerable.Range(0, Given.PartIndex)
            .Select(part => map.AddMapLitterTile(Given.QuestId, part, GetPart(part).TileFilebase, GetPart(part)))];
        foreach (var (part, tile) in previousLitterTiles.Index())
        {
            yield return Wait.Until(() => tile.MapLitterObject.Exists());
            Link(tile, part + 1 < previousLitterTiles.Length ? previousLitterTiles[part + 1] : MapLitterTile,
                part + 1 < previousLitterTiles.Length ? NodeLinkEffect.Existing : NodeLinkEffect.New);
        }
        yield return Wait.Until(() => MapLitterTile.MapLitterObject.Exists());
        yield return Wait.For(arrival);
    }

    void Link(MapLitterContainer from, MapLitterContainer to, NodeLinkEffect effect)
    {
        Map!.CreateDisplayLineBetweenLitter(from, to, effect);
        from.PlayDisplayLineEffects();
    }

    /// <summary>The marker makes room for what the part has left on the map.</summary>
    protected override IEnumerator<Wait> ShowPlaceAsync()
    {
        yield return Wait.For(base.ShowPlaceAsync());
        if (Map is not { } map || !MapLitterTile.Exists()) yield break;
        if (MapLitterTile.MapLitterObject.IfExists() is { } marker)
            yield return Wait.For(Engine.Tweens.Start(
                marker.Transform, Tweened.LocalScale, Vector3.Zero, map.MapLitterSpawnDuration / 2, new TweenOptions(Ease.BackIn)));
        var isThere = false;
        MapLitterTile.OnMapLitterLoaded += _ => isThere = true;
        if (MapLitterTile.SetLitterAddress(Decoration, randomiseRotation: false))
            yield return Wait.While(() => !isThere && MapLitterTile.Exists());
        yield return Wait.Seconds(map.MapLitterSpawnDuration);
    }

    string Decoration => AssetAddressUtility.MapLitter(GetPart(Given.PartIndex).TileFilebase);

    protected override void SkipRewardPush()
    {
        base.SkipRewardPush();
        if (MapLitterTile.Exists() && MapLitterTile.LoadingLitterAddress != Decoration)
            MapLitterTile.SetLitterAddress(Decoration, randomiseRotation: false);
    }

    protected override MapLitterContainer? FindNextPlace()
    {
        var next = Map?.AddMapLitterTile(Given.QuestId, NextPart, "", GetPart(NextPart));
        if (next != null) Map!.CreateDisplayLineBetweenLitter(MapLitterTile, next, NodeLinkEffect.New);
        return next;
    }

    /// <summary>The next menu may have to wait for its own place.</summary>
    public override void OnPop()
    {
        TakeMapAway();
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        TakeMapAway();
        base.OnDestroyed();
    }

    void TakeMapAway()
    {
        if (Map is { } map) map.ClearMapLitter([MapLitterTile, NextMapLitterTile, .. previousLitterTiles]);
        CleanUpWorldMap(keepBrain: false, instant: true);
    }
}
