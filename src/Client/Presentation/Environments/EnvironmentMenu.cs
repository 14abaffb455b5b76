namespace Ostrevan.Client;

/// <summary>A menu that stands in a place of the world: it has entered when the place is there.</summary>
public class EnvironmentMenu : VyrnMenu
{
    /// <summary>Where the active hero's story goes on.</summary>
    public virtual int GetEnvironmentId() => StructureController.GetCurrentEnvironmentId();

    public override void OnEnter()
    {
        ShowPlace();
        base.OnEnter();
    }

    internal override bool ShowPlace()
    {
        MenuEnvironmentController.EnterWith(this, GetEnvironmentId());
        return true;
    }

    protected override void OnDestroyed()
    {
        MenuEnvironmentController.LeaveWith(this);
        base.OnDestroyed();
    }
}
