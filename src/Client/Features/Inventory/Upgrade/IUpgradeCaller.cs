namespace Ostrevan.Client;

/// <summary>A menu from which the player goes to improve something. It hears of it when that has been celebrated.</summary>
public interface IUpgradeCaller
{
    void OnCollectableUpgraded(ICollectable upgraded);
}
