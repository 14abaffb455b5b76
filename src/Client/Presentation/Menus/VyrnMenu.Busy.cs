namespace Ostrevan.Client;

// What keeps the menu's input waiting.
public partial class VyrnMenu
{
    public int BusyRef { get; set; }
    public int EnterBusyRef { get; set; }

    public virtual bool GetIsBusy() => BusyRef > 0;
    public bool IsEnterBusy() => EnterBusyRef != 0;

    public void RemoveBusyRef()
    {
        if (--BusyRef < 0) throw new InvalidOperationException($"Menu: {Object.Name} 'Busy Ref' is out of sync?");
    }

    public void RemoveEnterBusyRef()
    {
        if (--EnterBusyRef < 0) throw new InvalidOperationException($"Menu: {Object.Name} 'Enter Busy Ref' is out of sync?");
    }

    /// <summary>Asks the server, and calls back with the answer: always, also when this menu has been closed by then. The menu takes no
    /// input meanwhile. Why a request was refused, the player has read.</summary>
    public void Ask<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult>? onAnswered = null, Action? onRefused = null)
        where TRoom : class
    {
        var isWaiting = false;
        if (Owner?.GetCurrentRoomController() is { } controller)
            controller.Ask((TRoom room) => Begin(request(room)), result => End(() => onAnswered?.Invoke(result)), () => End(onRefused));
        else End(onRefused);

        SyncInfo<TResult>? Begin(SyncInfo<TResult>? sent)
        {
            isWaiting = sent != null;
            BusyRef += isWaiting.AsInt();
            return sent;
        }

        void End(Action? tell)
        {
            BusyRef -= isWaiting.AsInt();
            tell?.Invoke();
        }
    }

    /// <summary>Asks for what this menu shows. Once it has been closed, nobody needs the answer.</summary>
    /// <inheritdoc cref="Ask"/>
    public void AskAndShow<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult> show) where TRoom : class =>
        Ask(request, result =>
        {
            if (this.Exists()) show(result);
        });

    /// <summary>The menu takes no input while the job runs.</summary>
    public TaskHandle DoWithBusyRef(IEnumerator<Wait> job)
    {
        return Engine.Tasks.Start(Run(), under: Object);

        IEnumerator<Wait> Run()
        {
            if (BusyRef == 0) Deactivate(final: false);
            BusyRef++;
            // A task of its own: if it fails, the menu is free again.
            yield return Wait.For(Engine.Tasks.Start(job, under: Object));
            BusyRef--;
            if (BusyRef == 0) Activate(initial: false);
        }
    }

    public TaskHandle DoWithBusyRef(TaskHandle jobHandle)
    {
        return Engine.Tasks.Start(Run(), under: Object);

        IEnumerator<Wait> Run()
        {
            BusyRef++;
            yield return Wait.For(jobHandle);
            BusyRef--;
        }
    }

    /// <summary>The menu is busy until the template has come.</summary>
    public void BeginLoadAssetReference(AssetReference assetReference, Action<Template?> onAssetLoaded)
    {
        BusyRef++;
        ClientAssetManager.Inst.BeginLoadPrefab(assetReference, template =>
        {
            onAssetLoaded(template);
            BusyRef--;
        }, this);
    }

    public static void OnPrefabLoaded<T>(Template template, out T storage) where T : Component =>
        storage = template.Prototype.GetComponent<T>()
            ?? throw new InvalidOperationException($"The template '{template.Name}' has no {typeof(T).Name}.");
}
