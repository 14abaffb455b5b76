namespace Ostrevan.Client;

/// <summary>Hears of what the server has answered, whoever has asked.</summary>
public abstract class RequestListener : VyrnBehaviour
{
    protected abstract void OnRequestDone(EditableSyncInfo sync);

    protected override void OnCreated()
    {
        base.OnCreated();
        ClientRoom.OnSyncInfoDone += OnRequestDone;
    }

    protected override void OnDestroyed()
    {
        ClientRoom.OnSyncInfoDone -= OnRequestDone;
        base.OnDestroyed();
    }
}
