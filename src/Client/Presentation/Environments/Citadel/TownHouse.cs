using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One building of the citadel, on its round with a brass rim. What stands still belongs to the set; smoke and lantern
/// move.</summary>
sealed class TownHouse : Component
{
    public const float RoundRadius = 1.62f;

    const string Folder = "Scenery/Town/";

    /// <summary>From afar nobody counts the rivets, and a town of them would take long to paint.</summary>
    const float DetailFromAfar = 0.66f, FollowerDetail = 0.5f;

    const float FollowerSize = 0.36f;

    /// <summary>A little light of their own, or the evening would swallow the faces.</summary>
    const float FollowerGlow = 0.16f;

    /// <summary>Houses turn a little towards whoever looks at the town.</summary>
    const float TurnPerUnit = 1.6f;

    const float LanternFromAfar = 1.15f, LanternCloseBy = 0.45f;

    static readonly Color windowLight = new(0.7f, 0.45f, 0.2f);

    SceneObject? contents, smoke, follower;
    SwingingLantern? lantern;
    Light? lamp;

    public required string Role { get; init; }
    public required float SmokeSize { get; init; }
    public TownBuilding Building { get; private set; }
    public TownDistance Distance { get; private set; }

    /// <summary>Where its follower stands: beside the door, wherever parcel and scaffold leave room.</summary>
    public Vector3 Doorstep => Building switch
    {
        { CanGrow: true, IsReady: true } => new(-0.1f, 0.14f, -1.28f),
        { CanGrow: true } => new(0.92f, 0.12f, -1),
        _ => new(-0.95f, 0.12f, -1),
    };

    public float DoorstepTurn => Doorstep.X > 0 ? 14 : -14;

    /// <summary>About as high as it is seen, for whoever wants to press it.</summary>
    public float Height => Building.Stage switch { <= 0 => 0.5f, 1 => 1.6f, 2 => 2.6f, _ => 3.2f };

    IEnumerable<string> Files
    {
        get
        {
            yield return "plot";
            yield return Building.IsLivedIn ? $"{Role}{Math.Min(Building.Stage, TownBuilding.MostStages)}" : "empty";
            if (Building is { IsLivedIn: true, CanGrow: true }) yield return "grow";
            if (Building is { IsLivedIn: true, IsReady: true }) yield return "ready";
        }
    }

    public static TownHouse Build(string role, TownPlan plan)
    {
        var place = plan.Places[role];
        var house = new TownHouse { Role = role, SmokeSize = plan.SmokeSize };
        var turn = new Vector3(0, place.X * TurnPerUnit, 0);
        _ = new SceneObject(role,
            new Transform { LocalPosition = place, LocalScale = new Vector3(plan.Size), LocalAngles = turn }) { house };
        return house;
    }

    public void Show(TownBuilding building)
    {
        if (contents != null && building == Building) return;
        Building = building;
        Furnish();
    }

    public void SeeFrom(TownDistance distance)
    {
        var hasOtherDetail = distance == TownDistance.Close != (Distance == TownDistance.Close);
        Distance = distance;
        if (hasOtherDetail) Furnish();
        else Refresh();
    }

    /// <summary>Has sculpted what will be seen close by, while the eye is still on its way.</summary>
    public void Prepare()
    {
        foreach (var file in Files) Engine.Figures.Find(Folder + file);
    }

    void Furnish()
    {
        contents?.Destroy();
        Object.Add(contents = new SceneObject("Contents"));
        smoke = null;
        follower = null;
        lantern = null;
        lamp = null;
        var isLit = Building.IsReady || Building.IsWorking;
        var detail = Distance == TownDistance.Close ? 1 : DetailFromAfar;
        foreach (var file in Files)
        {
            var part = Engine.Figures.Find(Folder + file, detail)!.Instantiate(contents.Transform).BelongsToSet();
            foreach (var pane in part.GetComponentsInChildren<Transform>(includeInactive: true))
                if (pane.Object.Name is "Lit" or "Dark") pane.Object.SetActive(pane.Object.Name == "Lit" == isLit);
            if (Building.IsWorking && FindPart(part, "Smoke") is { } chimney)
                contents.Add(smoke = TownSmoke.Build(chimney.LocalPosition, SmokeSize));
            if (FindPart(part, "Lantern") is { } hook) HangLantern(hook.Object, part);
        }
        if (Building is { IsLivedIn: true, IsWorking: true, IsReady: false }) contents.Add(BuildWindowLight());
        if (Building is { IsLivedIn: true, HasFollower: true }) PutFollower();
        Place.LightMenusOnly(contents);
        Refresh();
    }

    /// <summary>Falls onto the grass before the door.</summary>
    static SceneObject BuildWindowLight() =>
        new("Glow", new Transform { LocalPosition = new Vector3(0, 0.8f, -2) })
        {
            new Light { Color = windowLight, Range = 2.9f, IsSet = true },
        };

    void HangLantern(SceneObject hook, SceneObject ready)
    {
        hook.AddComponent(lantern = new SwingingLantern { Phase = Transform.LocalPosition.X });
        lamp = ready.GetComponentInChildren<Light>(includeInactive: true);
    }

    void PutFollower()
    {
        follower = Engine.Figures.Find("Figures/" + Role, FollowerDetail)!.Instantiate(contents!.Transform).BelongsToSet();
        follower.Transform.LocalPosition = Doorstep;
        follower.Transform.LocalScale = new Vector3(FollowerSize);
        follower.Transform.LocalAngles = new Vector3(0, DoorstepTurn, 0);
        foreach (var part in follower.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            part.Surface = part.Surface with { Emission = FollowerGlow };
    }

    void Refresh()
    {
        Object.SetActive(Distance != TownDistance.InTheWay);
        // Before a background that is not sharp, nothing sharp may move.
        var canMove = Distance != TownDistance.Behind;
        smoke?.SetActive(canMove);
        follower?.SetActive(Distance is not (TownDistance.Approached or TownDistance.Close));
        if (lantern == null) return;
        lantern.Enabled = canMove;
        foreach (var part in lantern.Object.GetComponentsInChildren<MeshRenderer>(includeInactive: true)) part.IsSet = !canMove;
        lamp!.Intensity = Distance is TownDistance.Far or TownDistance.Approached ? LanternFromAfar : LanternCloseBy;
    }

    /// <summary>Directly below: what a building consists of may have its own.</summary>
    static Transform? FindPart(SceneObject whole, string name)
    {
        foreach (var part in whole.Transform.Children)
            if (part.Object.Name == name) return part;
        return null;
    }
}
