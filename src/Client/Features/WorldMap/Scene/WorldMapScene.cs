using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The map of Ostrevan: a felt mat on the table, under the lamp. What the light does not reach is the edge.</summary>
static class WorldMapScene
{
    /// <summary>Units of the map in one of the table, on which figures are three units tall.</summary>
    const float Size = 12;

    const float Pitch = 46, BlendSeconds = 1.2f, RoadHeight = 0.042f;

    /// <summary>So far down the window lies what the camera follows, in shares of its height. What is told of a place of the story stands
    /// above it.</summary>
    const float Middle = 0.5f, MiddleOfStory = 0.55f;

    /// <summary>The views, and from how far away each of them looks.</summary>
    static readonly (string Name, float Distance)[] views =
    [
        ("Primary", 170), ("Secondary", 180), ("Third", 180), ("Story", 135), ("Rewards", 105), ("Hunt", 150), ("Hunts", 150),
        ("Adventure", 150), ("SeasonAdventure", 150),
    ];

    static readonly Place place = new("world_map")
    {
        Lamp = new(1.02f, 0.88f, 0.72f), Shade = new(0.27f, 0.28f, 0.50f), Mist = new(0.16f, 0.12f, 0.30f, 0.35f),
        Night = Color.Parse("120d18"), NightTop = Color.Parse("1c1428"),
    };

    public static void Register(SceneManager scenes) => scenes.Register(new SceneFile("Scenes/SCN_WorldMap", Build));

    static IEnumerable<SceneObject> Build()
    {
        var target = new SceneObject("WorldMapCameraTarget") { new ReferenceHandle() };
        SceneObject[] roots = [target, BuildCamera(),
            .. views.Select(view => BuildView(view.Name, view.Distance, target.Transform)), BuildTable()];
        foreach (var root in roots) root.SetLayerDown(RenderLayers.WorldMap);
        return roots;
    }

    /// <summary>It is switched on when everything is there.</summary>
    static SceneObject BuildCamera()
    {
        var camera = new Camera
        {
            Enabled = false, Order = 1, LayerMask = 1 << RenderLayers.WorldMap, WorldScale = Size,
            BoardReach = 17 * Size, Near = 5, Far = 2000, Background = place.Night, BackgroundTop = place.NightTop,
        };
        return new SceneObject("WorldMapCamera")
        {
            camera, new CameraBlender { BlendSeconds = BlendSeconds }, new ReferenceHandle(),
            new CameraCustomAmbientLight { CustomAmbientLight = place.Shade }, new MapAir { Camera = camera, Place = place },
        };
    }

    static SceneObject BuildView(string name, float distance, Transform target)
    {
        var view = new VirtualCamera
        {
            Priority = name == "Primary" ? 1 : 0, Follow = target,
            Body = new FramingBody
            {
                Distance = distance, GroupShare = 0,
                ScreenY = name is "Story" or "Adventure" or "SeasonAdventure" ? MiddleOfStory : Middle,
            },
        };
        return new SceneObject("WorldMap" + name, new Transform { LocalAngles = new Vector3(Pitch, 0, 0) })
        {
            view, new MapLens { View = view }, new VirtualCameraPriority { VirtualCamera = view },
            new MapCameraConfiner(), new ReferenceHandle(),
        };
    }

    static SceneObject BuildTable()
    {
        var table = new SceneObject("Table", new Transform { LocalScale = new Vector3(Size) })
        {
            new BoxCollider { Center = new Vector3(0, -0.5f, 0), Size = new Vector3(60, 1, 60) },
            new SceneObject("Lamp",
                new Transform { LocalAngles = new Vector3(52, 28, 0) }) { new Light { Color = place.Lamp, Shadows = ShadowKind.Soft } },
        };
        Engine.Current.Figures.Find("Scenery/" + place.Scenery)?.Instantiate(table.Transform);
        table.Add(MapGround.Build());
        foreach (var stops in FindRoads()) table.Add(MapRoad.Build(stops, RoadHeight));
        foreach (var light in table.GetComponentsInChildren<Light>(includeInactive: true))
            (light.Range, light.LayerMask) = (light.Range * Size, 1 << RenderLayers.WorldMap);
        return table.BelongsToSet();
    }

    /// <summary>For places that are not always on the map.</summary>
    /// <param name="ways">From one place to another, in units of the map.</param>
    public static SceneObject PaintRoads(IEnumerable<(Vector2 From, Vector2 To)> ways)
    {
        var roads = new SceneObject("Roads", new Transform { LocalScale = new Vector3(Size) });
        foreach (var (from, to) in ways) roads.Add(MapRoad.Build([from / Size, to / Size], RoadHeight));
        roads.SetLayerDown(RenderLayers.WorldMap);
        return roads;
    }

    /// <summary>Every story has its own, from chapter to chapter. Between two stops it would lie in the grass like a lost plank.</summary>
    static IEnumerable<Vector2[]> FindRoads()
    {
        var chapters = DataManager<ChapterQuestData>.Inst?.AllData ?? [];
        var followers = chapters.Select(chapter => chapter.NextChapterId).ToHashSet();
        return chapters.Where(chapter => !followers.Contains(chapter.Id)).Select(first => FindStops(first).ToArray())
            .Where(stops => stops.Length > 2);
    }

    /// <summary>A chapter begins where the one before has ended, which makes one stop.</summary>
    static IEnumerable<Vector2> FindStops(ChapterQuestData first)
    {
        var last = new Vector2(float.PositiveInfinity);
        for (var chapter = first; chapter != null; chapter = DataManager<ChapterQuestData>.Get(chapter.NextChapterId))
            foreach (var stop in (chapter.Parts ?? []).Select(part => new Vector2(part.LocationX, part.LocationY) / Size)
                .Where(stop => Vector2.Distance(stop, last) > 1)) yield return last = stop;
    }
}
