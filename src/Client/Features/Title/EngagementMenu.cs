namespace Ostrevan.Client;

/// <summary>The title screen. Closing it begins the login.</summary>
public sealed partial class EngagementMenu : VyrnMenu
{
    /// <summary>The player should choose an account, since the platform's user has changed.</summary>
    public static bool ShowUserLogIn { get; set; }

    /// <summary>Set before the game restarts by itself: the next title screen passes without a press.</summary>
    public static bool SkipUserInteraction { get; set; }

    public override void OnPop()
    {
        base.OnPop();
        Owner?.GetCurrentRoomController()?.OnControllerEvent(this, LoginRoomController.MESSAGE_START_LOADING_GAME, null);
    }

    protected override void OnDestroyed()
    {
        SkipUserInteraction = false;
        base.OnDestroyed();
    }
}
