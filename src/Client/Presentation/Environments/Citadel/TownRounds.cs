using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets pointer, keyboard and gamepad choose a building of the citadel: each round has a button that goes where it is seen.
/// They lie behind the other parts of a menu, and rest while the eye is on its way or close to a building.</summary>
public sealed class TownRounds : Component
{
    readonly Dictionary<string, VyrnButton> buttons = [];
    CitadelTown? town;
    string? pressed;

    /// <summary>The building that the player comes back from.</summary>
    string? left;

    /// <summary>Gets the role of who lives there.</summary>
    public Action<string>? Pressed { get; set; }

    public static SceneObject Build(Action<string>? pressed = null) =>
        new("Rounds", new RectTransform().Stretch()) { new TownRounds { Pressed = pressed } };

    /// <summary>To be selected first, or led to by a lesson; null until the citadel has been loaded.</summary>
    public Selectable? Find(string role) => buttons.GetValueOrDefault(role);

    protected override void OnDisabled()
    {
        (left, pressed) = (pressed, null);
        if (town.Exists()) town.Marked = null;
    }

    protected override void OnLateUpdate()
    {
        if (town != CitadelTown.Inst) Follow(CitadelTown.Inst);
        if (town == null) return;
        var canBePressed = town is { Visited: null, IsFlying: false };
        foreach (var (role, button) in buttons)
        {
            button.Object.SetActive(canBePressed);
            if (canBePressed) Place((RectTransform)button.Transform, town.GetRound(role));
        }
        if (canBePressed && left != null) ComeBack();
        town.Marked = buttons.FirstOrDefault(static button => IsPointedAt(button.Value)).Key;
    }

    void Follow(CitadelTown? next)
    {
        foreach (var button in buttons.Values) button.Object.Destroy();
        buttons.Clear();
        town = next;
        // Near buildings hide what is behind them, and so do their buttons.
        foreach (var role in next?.Roles ?? [])
        {
            var button = buttons[role] = new VyrnButton { Clicked = () => Press(role) };
            var place = new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero };
            Object.Add(new SceneObject(role, place) { button, new TownRound { Town = next!, Role = role } });
        }
    }

    /// <summary>Where nobody lives yet, the player stays in front.</summary>
    void Press(string role)
    {
        pressed = town![role].IsLivedIn ? role : null;
        Pressed?.Invoke(role);
    }

    /// <summary>Whoever steers by keys or gamepad goes on from where he was, unless he has done so during the flight.</summary>
    void ComeBack()
    {
        if (Find(left!) is { } round && Object.GetComponentInParent<VyrnMenu>() is { } menu)
            ControllerManager.Inst?.LeadTo(menu, () => round, onlyFromStart: true);
        left = null;
    }

    void Place(RectTransform button, Rect seen)
    {
        var origin = Rectangle!.ToWorldPoint(new Vector3(Rectangle.Rect.Min, 0));
        button.SizeDelta = seen.Size;
        button.AnchoredPosition = seen.Center - new Vector2(origin.X, origin.Y);
    }

    /// <summary>Whoever goes on by keys does not mean what lies under a pointer that rests.</summary>
    static bool IsPointedAt(VyrnButton button) => button.IsActiveAndEnabled
        && (Engine.Current.Navigator.IsInUse ? button.IsSelected : button.State is SelectionState.Highlighted or SelectionState.Pressed);

    /// <summary>Nothing to see, but a round to press, and the building on it.</summary>
    sealed class TownRound : Graphic, ISeenInWorld
    {
        /// <summary>Walls are narrower than the round that they stand on.</summary>
        const float WallsOfRound = 0.62f;

        public required CitadelTown Town { get; init; }
        public required string Role { get; init; }

        public Rect SeenArea
        {
            get
            {
                var round = Town.GetRound(Role);
                var roof = Town.GetRoof(Role).Y;
                return Rect.FromCorners(round.Min, new(round.Right, MathF.Max(round.Top, roof))).Grow(round.Width / 4);
            }
        }

        protected override void Draw(Painter painter) { }

        protected override bool Contains(Vector2 point)
        {
            var round = Rectangle!.Rect;
            var way = (point - round.Center) / (round.Size / 2);
            if (way.LengthSquared() <= 1) return true;
            var roof = Town.GetRoof(Role).Y - Town.GetRound(Role).Center.Y;
            return MathF.Abs(way.X) < WallsOfRound && way.Y > 0 && point.Y - round.Center.Y < roof;
        }
    }
}
