namespace Ostrevan.Client;

/// <summary>Every place of the world, by its environment id.</summary>
public static class Places
{
    static readonly Place[] all =
    [
        new Attic { Lamp = new(1.16f, 0.94f, 0.74f), Shade = new(0.21f, 0.20f, 0.36f), Mist = new(0.20f, 0.15f, 0.34f, 0.45f) },
        new("clearing"),
        new("orchard")
        {
            Lamp = new(1.14f, 1.00f, 0.74f), Shade = new(0.16f, 0.27f, 0.38f), Mist = new(0.12f, 0.28f, 0.33f, 0.55f),
            Night = Color.Parse("16222e"), NightTop = Color.Parse("1c2b48"),
        },
        new("cloister")
        {
            Lamp = new(0.92f, 1.00f, 1.08f), Shade = new(0.16f, 0.26f, 0.44f), Mist = new(0.16f, 0.33f, 0.46f, 0.7f),
            Night = Color.Parse("121a28"), NightTop = Color.Parse("1c2c44"),
        },
        new("chairs")
        {
            Lamp = new(1.18f, 0.94f, 0.72f), Mist = new(0.34f, 0.16f, 0.20f, 0.4f), Night = Color.Parse("1c1218"),
            NightTop = Color.Parse("321c2c"),
        },
        new("edge")
        {
            Lamp = new(0.82f, 0.80f, 0.86f), Shade = new(0.15f, 0.16f, 0.28f), Mist = new(0.20f, 0.19f, 0.26f, 0.85f),
            Night = Color.Parse("0c0a14"), NightTop = Color.Parse("1a1628"),
        },
        new("citadel")
        {
            Lamp = new(1.14f, 0.96f, 0.82f), Shade = new(0.23f, 0.22f, 0.42f), Mist = new(0.27f, 0.17f, 0.38f, 0.5f),
            Night = Color.Parse("221a30"), NightTop = Color.Parse("30285c"),
        },
        new("mill")
        {
            Lamp = new(1.10f, 0.98f, 0.78f), Mist = new(0.24f, 0.30f, 0.42f, 0.5f), Night = Color.Parse("18182a"),
            NightTop = Color.Parse("26304c"),
        },
        new("ballroom")
        {
            Lamp = new(1.04f, 0.92f, 0.98f), Shade = new(0.24f, 0.20f, 0.38f), Mist = new(0.30f, 0.18f, 0.36f, 0.5f),
            Night = Color.Parse("1c1424"), NightTop = Color.Parse("3a2648"),
        },
        new CitadelPlace
        {
            Lamp = new(1.12f, 0.91f, 0.71f), Shade = new(0.19f, 0.19f, 0.41f), Mist = new(0.27f, 0.17f, 0.40f, 0.16f), Varnish = 0,
            Night = Color.Parse("4a2c48"), NightTop = Color.Parse("241f4e"),
        },
        new("landing")
        {
            Lamp = new(1.20f, 0.92f, 0.74f), Shade = new(0.28f, 0.19f, 0.36f), Mist = new(0.42f, 0.22f, 0.32f, 0.5f),
            Night = Color.Parse("5a3048"), NightTop = Color.Parse("46305e"),
        },
        new("countinghouse")
        {
            Lamp = new(1.18f, 0.98f, 0.70f), Shade = new(0.18f, 0.24f, 0.30f), Mist = new(0.24f, 0.24f, 0.16f, 0.35f),
            Night = Color.Parse("141c1a"), NightTop = Color.Parse("24342e"),
        },
        new("stairs")
        {
            Lamp = new(0.98f, 0.92f, 0.86f), Shade = new(0.13f, 0.20f, 0.30f), Mist = new(0.12f, 0.24f, 0.32f, 0.75f),
            Night = Color.Parse("0c141a"), NightTop = Color.Parse("14242e"),
        },
        new("holes")
        {
            Lamp = new(1.16f, 0.96f, 0.74f), Shade = new(0.20f, 0.24f, 0.38f), Mist = new(0.20f, 0.22f, 0.34f, 0.5f),
            Night = Color.Parse("1c1e30"), NightTop = Color.Parse("38304e"),
        },
    ];

    /// <summary>Where nobody has been yet. Pictures of these announce seasons.</summary>
    static readonly Dictionary<int, Place> distant = new()
    {
        [14] = new("straight")
        {
            Lamp = new(1.16f, 0.94f, 0.74f), Shade = new(0.30f, 0.22f, 0.36f), Mist = new(0.50f, 0.28f, 0.26f, 0.45f),
            Night = Color.Parse("a85c48"), NightTop = Color.Parse("5c3c66"),
        },
        [16] = new("kitchen")
        {
            Lamp = new(1.18f, 1.00f, 0.78f), Shade = new(0.24f, 0.20f, 0.24f), Mist = new(0.40f, 0.26f, 0.18f, 0.3f),
            Night = Color.Parse("2a1814"), NightTop = Color.Parse("4a2c20"),
        },
        [17] = new("pond")
        {
            Lamp = new(1.02f, 1.04f, 1.12f), Shade = new(0.30f, 0.38f, 0.60f), Mist = new(0.42f, 0.54f, 0.78f, 0.45f),
            Night = Color.Parse("34487a"), NightTop = Color.Parse("20305e"),
        },
        [24] = new("pots")
        {
            Lamp = new(1.10f, 1.04f, 0.78f), Shade = new(0.16f, 0.25f, 0.28f), Mist = new(0.14f, 0.28f, 0.26f, 0.5f),
            Night = Color.Parse("10282a"), NightTop = Color.Parse("1a4448"),
        },
        [25] = new("drawer")
        {
            Lamp = new(1.18f, 0.96f, 0.84f), Shade = new(0.28f, 0.16f, 0.26f), Mist = new(0.40f, 0.14f, 0.20f, 0.35f),
            Night = Color.Parse("2a0e18"), NightTop = Color.Parse("4a1a2c"),
        },
    };

    public static int Count => all.Length;
    public static Place Get(int environmentId) => all[environmentId];
    public static Place? Find(int environmentId) => all.ElementAtOrDefault(environmentId);
    /// <summary>Also where nobody has been yet.</summary>
    public static Place? FindAnywhere(int environmentId) => Find(environmentId) ?? distant.GetValueOrDefault(environmentId);

    /// <summary>Where each chapter of the story is told, from the prologue on; views begin anew with every ten.</summary>
    static readonly int[] views = [5, 1, 2, 4, 3, 7, 6, 0, 8, 6];

    public static Place OfView(int view) => all[FindIdOfView(view)];
    public static int FindIdOfView(int view) => views[view % views.Length];

    public static void Register(SceneManager scenes)
    {
        foreach (var (id, place) in all.Index())
            scenes.Register(new SceneFile("Scenes/" + AssetAddressUtility.EnvironmentScene(id), () => [place.Build()]));
    }
}
