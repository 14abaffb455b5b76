namespace Ostrevan.Client;

/// <summary>Keeps from players what only the workshop needs, and shows them something else.</summary>
public sealed class HideFromBuild : SetActiveWithCheats
{
    protected override void OnCreated()
    {
        if (!GameManager.IsInPlayground) base.OnCreated();
    }
}
