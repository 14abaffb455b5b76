namespace Ostrevan.Client;

/// <summary>A page that shows on its tab how things stand there.</summary>
public abstract class StateTabPanel(int tab) : VyrnTabPanel
{
    public override int TabIndex => tab;

    /// <summary>The second line of the tab.</summary>
    public Label StateLabel { get; } = Kit.Note("");

    /// <summary>What can be done or collected there now.</summary>
    public virtual int News => 0;

    /// <summary>Those whom the guide tells about.</summary>
    public virtual int[] GetEnemyIds() => Constants.EMPTY_ARRAY_INT;

    /// <summary>Also while another page shows.</summary>
    public abstract void RefreshState();

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }
}
