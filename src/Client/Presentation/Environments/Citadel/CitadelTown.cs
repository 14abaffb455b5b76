using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The citadel: a town of everyday things on the steps of a hill. In each lives a follower, whose role names both. Menus tell
/// what the buildings show, ask where they are seen, and send the eye to one of them and back.</summary>
public sealed class CitadelTown : VyrnBehaviour
{
    const int OverviewPriority = 10;

    /// <summary>What stands before a building or beside it, no farther away than this.</summary>
    const float Beside = 2.4f, Aside = 7;

    /// <summary>A camera begins to glide a frame after it was asked to.</summary>
    const float UntilTakeOff = 0.1f;

    readonly Dictionary<string, TownBuilding> buildings = [];
    readonly Dictionary<string, TownHouse> houses = [];
    /// <summary>Two, so that the eye can fly from one building to the next.</summary>
    readonly VirtualCamera[] closeUps = [CreateCloseUp(), CreateCloseUp()];
    readonly Light reading = new() { Color = new Color(1, 0.82f, 0.6f), Range = 7, Intensity = 1.3f };
    TownPlan plan = TownPlan.Now;
    SceneObject? hill, ring;
    TownHost? host;

    /// <summary>The one that is loaded.</summary>
    public static CitadelTown? Inst { get; private set; }

    /// <summary>The view of the whole town, which menus start from.</summary>
    public VirtualCamera Overview { get; } = new() { Priority = OverviewPriority };

    /// <summary>Who has a building, the farthest first.</summary>
    public IEnumerable<string> Roles => plan.Places.OrderByDescending(static place => place.Value.Z).Select(static place => place.Key);

    /// <summary>The building that is looked at closely, or that the eye flies to; null for all of them.</summary>
    public string? Visited { get; private set; }

    /// <summary>Without a graphics card a flight would be a blur: the eye is there at once.</summary>
    static bool Jumps => UserPreferences.Settings.GraphicsQualityIndex == 0;

    public bool IsFlying => GameManager.BaseCamera is { IsBlending: true };

    /// <summary>The building whose rim shines, as it is pointed at or selected.</summary>
    public string? Marked
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowMark();
        }
    }

    /// <summary>What a building shows. A change is painted within some frames, all changes of one frame together.</summary>
    public TownBuilding this[string role]
    {
        get => buildings.GetValueOrDefault(role);
        set
        {
            if (!plan.Places.ContainsKey(role)) throw new ArgumentException($"{role} has no building in the citadel");
            buildings[role] = value;
            houses.GetValueOrDefault(role)?.Show(value);
        }
    }

    /// <summary>Flies to a building: it stands with its follower on the left of the window, or above in an upright one.</summary>
    public void Visit(string role)
    {
        if (!houses.TryGetValue(role, out var house)) throw new ArgumentException($"{role} has no building in the citadel");
        if (Visited == role) return;
        Leave();
        Visited = role;
        Marked = null;
        Array.Reverse(closeUps);
        LookClosely(house);
        closeUps[0].Enabled = true;
        reading.Transform.LocalPosition = house.Transform.LocalPosition + new Vector3(-1.8f, 2.8f, -5);
        FocusOn(plan.CloseUp.Eye.Length());
        if (Jumps) GameManager.BaseCamera?.Cut();
        house.SeeFrom(TownDistance.Approached);
        house.Prepare();
        host = TownHost.Call(house);
        Engine.Tasks.Start(MakeRoomAsync(house), under: Object);
    }

    /// <summary>Once the eye is there, the next photograph shows more of the building, and nothing that would be in its way.</summary>
    IEnumerator<Wait> MakeRoomAsync(TownHouse visited)
    {
        if (!Jumps) yield return Wait.Seconds(UntilTakeOff);
        yield return Wait.While(() => IsFlying || Engine.Sculptor.IsBusy, mayLast: true);
        if (Visited != visited.Role || !visited.Exists()) yield break;
        foreach (var house in houses.Values)
            house.SeeFrom(house == visited ? TownDistance.Close : IsInTheWay(house, visited) ? TownDistance.InTheWay : TownDistance.Behind);
    }

    /// <summary>Flies back to where the whole town is seen.</summary>
    public void Leave()
    {
        if (Visited == null) return;
        Visited = null;
        foreach (var camera in closeUps) camera.Enabled = false;
        FocusOn(0);
        if (Jumps) GameManager.BaseCamera?.Cut();
        foreach (var house in houses.Values) house.SeeFrom(TownDistance.Far);
        host?.GoHome();
        host = null;
    }

    /// <summary>The part of the canvas that the round of a building covers now.</summary>
    public Rect GetRound(string role)
    {
        var left = See(role, new Vector3(-TownHouse.RoundRadius, 0, 0));
        var right = See(role, new Vector3(TownHouse.RoundRadius, 0, 0));
        var front = See(role, new Vector3(0, 0, -TownHouse.RoundRadius));
        var back = See(role, new Vector3(0, 0, TownHouse.RoundRadius));
        return Rect.FromCorners(new Vector2(left.X, front.Y), new Vector2(right.X, back.Y));
    }

    /// <summary>The point of the canvas where the roof of a building ends now: names and counts may stand there.</summary>
    public Vector2 GetRoof(string role) => See(role, new Vector3(0, houses[role].Height, 0));

    protected override void OnCreated()
    {
        Inst = this;
        foreach (var camera in closeUps) Object.Add(new SceneObject("CloseUp") { camera });
        Object.Add(new SceneObject("Reading") { reading });
        Raise(TownPlan.Now);
    }

    protected override void OnDisabled() => FocusOn(0);

    protected override void OnDestroyed()
    {
        if (Inst == this) Inst = null;
        base.OnDestroyed();
    }

    /// <summary>The window may be turned, or take another shape, at any time.</summary>
    protected override void OnUpdate()
    {
        if (plan != TownPlan.Now) Raise(TownPlan.Now);
        Look(Overview, plan.Overview);
        if (Visited != null) LookClosely(houses[Visited]);
    }

    void Raise(TownPlan wanted)
    {
        plan = wanted;
        hill?.Destroy();
        houses.Clear();
        host = null;
        ring = null;
        Object.Add(hill = new SceneObject("Hill"));
        Engine.Figures.Find("Scenery/Town/" + wanted.Ground)!.Instantiate(hill.Transform).BelongsToSet();
        foreach (var role in wanted.Places.Keys)
        {
            var house = houses[role] = TownHouse.Build(role, wanted);
            hill.Add(house.Object);
            house.Show(this[role]);
        }
        Place.LightMenusOnly(Object);
        ShowMark();
        if (Visited is not { } visited) return;
        Leave();
        Visit(visited);
    }

    void ShowMark()
    {
        ring?.SetActive(Marked != null);
        if (Marked == null || !houses.TryGetValue(Marked, out var house)) return;
        ring ??= Engine.Figures.Find("Scenery/Town/mark")!.Instantiate(hill!.Transform);
        ring.Transform.LocalPosition = house.Transform.LocalPosition;
        ring.Transform.LocalScale = house.Transform.LocalScale;
        ring.SetActive(true);
    }

    /// <param name="point">As seen from the middle of its round.</param>
    Vector2 See(string role, Vector3 point)
    {
        if (GameManager.BaseCamera?.OutputCamera is not { } camera || !houses.TryGetValue(role, out var house)) return default;
        // The camera may draw with fewer pixels than the window has.
        var share = camera.WorldToViewport(house.Transform.Position + point * house.Transform.LocalScale);
        return new Vector2(share.X, share.Y) * new Vector2(Engine.Screen.Width, Engine.Screen.Height);
    }

    static bool IsInTheWay(TownHouse house, TownHouse visited)
    {
        var way = house.Transform.LocalPosition - visited.Transform.LocalPosition;
        return way.Z < Beside && MathF.Abs(way.X) < Aside;
    }

    static VirtualCamera CreateCloseUp() => new() { Priority = OverviewPriority + 1, Enabled = false };

    static void FocusOn(float distance)
    {
        if (GameManager.BaseCamera?.OutputCamera is { } camera) camera.Focus = distance;
    }

    void LookClosely(TownHouse house) =>
        Look(closeUps[0], plan.CloseUp with { Eye = house.Transform.LocalPosition + plan.CloseUp.Eye });

    void Look(VirtualCamera camera, TownView view)
    {
        camera.Transform.LocalPosition = view.Eye;
        camera.Transform.LocalAngles = new Vector3(view.Tilt, 0, 0);
        var narrowness = MathF.Max(plan.Aspect * Engine.Screen.Height / Engine.Screen.Width, 1);
        camera.Lens = new Lens(2 * MathF.Atan(narrowness * MathF.Tan(view.Height * MathF.PI / 360)) * 180 / MathF.PI);
    }
}
