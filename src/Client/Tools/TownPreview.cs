/*
 * Fills the citadel with fixed sample buildings and lays a screen of buttons over it. TownRounds
 * gets the town's Visit to call, and a clear button behind it calls Leave.
 */
namespace Ostrevan.Client.Tools;

/// <summary>The citadel with something to see at every building. A press flies there, the next one back.</summary>
static class TownPreview
{
    static readonly Dictionary<string, TownBuilding> sample = new()
    {
        ["Stablemaster"] = new(2), ["Armorer"] = new(3, IsReady: true), ["Guard"] = new(2), ["Dragon"] = new(3, IsWorking: true),
        ["Farmer"] = new(2, IsReady: true), ["Miner"] = new(1, CanGrow: true), ["Bard"] = new(2, IsWorking: true), ["Artisan"] = new(3),
        ["Merchant"] = new(2, CanGrow: true), ["Locksmith"] = new(1), ["Fae"] = new(3, HasFollower: false), ["Hunter"] = new(2),
        ["Weaponsmith"] = new(2, IsWorking: true), ["Seneschal"] = new(3, IsReady: true, CanGrow: true), ["Mage"] = new(2, IsWorking: true),
    };

    public static void Open(CitadelTown town)
    {
        // Only the roles named in the sample are set; the town keeps what it has for others.
        foreach (var (role, building) in sample) town[role] = building;
        new SceneObject("Preview", new RectTransform())
        {
            // The back button is stretched over the whole canvas and listed before the rounds, so
            // that it takes the presses that they leave.
            new Canvas(),
            new SceneObject("Back", new RectTransform().Stretch())
            {
                new Image { Color = Color.Clear }, new VyrnButton { Clicked = town.Leave, Navigation = NavigationMode.None },
            },
            TownRounds.Build(town.Visit),
        }.Awaken();
    }
}
