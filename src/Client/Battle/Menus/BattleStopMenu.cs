namespace Ostrevan.Client;

/// <summary>A choice that a battle stops for. The hero's life and spells stand lit above it, so that the player sees what it would do for
/// them.</summary>
public abstract class BattleStopMenu : VyrnMenu
{
    readonly LiftedParts heroDetails = new();

    public override bool ComesByItself => true;

    /// <summary>Out of the battle below.</summary>
    protected IReadOnlyList<SceneObject> HighlightObjects { private get; set; } = [];

    /// <param name="popup">Shows the choice.</param>
    protected SceneObject MakeRoomAbove(SceneObject popup)
    {
        popup.Add(new SceneObject("HeroDetails", new RectTransform().Stretch()) { heroDetails });
        return popup;
    }

    public override void OnPush()
    {
        base.OnPush();
        heroDetails.Lift(HighlightObjects);
    }

    public override void OnPop()
    {
        heroDetails.Return();
        base.OnPop();
    }
}
