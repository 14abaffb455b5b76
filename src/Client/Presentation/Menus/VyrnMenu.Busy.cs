using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

// What keeps the menu's input waiting.
public partial class VyrnMenu
{
    readonly List<Hold> busy = [], entering = [];

    public int BusyRef => Count(busy);
    public int EnterBusyRef => Count(entering);

    public virtual bool GetIsBusy() => BusyRef > 0;
    public bool IsEnterBusy() => EnterBusyRef != 0;

    /// <summary>The menu takes no input until it is disposed of.</summary>
    /// <inheritdoc cref="Hold(string, string, IEnding?, bool)"/>
    public Hold HoldInput(bool mayLast = false, [CallerMemberName] string by = "") => Take(busy, by, mayLast);

    /// <summary>The menu has not entered before it is disposed of.</summary>
    public Hold HoldEntry([CallerMemberName] string by = "") => Take(entering, by);

    Hold Take(List<Hold> held, string by, bool mayLast = false)
    {
        held.Add(new Hold(by, Object.Name, mayLast: mayLast));
        return held[^1];
    }

    static int Count(List<Hold> held)
    {
        held.RemoveAll(static hold => hold.IsOver());
        return held.Count;
    }

    /// <summary>Asks the server, and calls back with the answer: always, also when this menu has been closed by then. The menu takes no
    /// input meanwhile. Why a request was refused, the player has read.</summary>
    public void Ask<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult>? onAnswered = null, Action? onRefused = null)
        where TRoom : class
    {
        Hold? waiting = null;
        if (Owner?.GetCurrentRoomController() is { } controller)
            controller.Ask((TRoom room) => Begin(request(room)), result => End(() => onAnswered?.Invoke(result)), () => End(onRefused));
        else End(onRefused);

        SyncInfo<TResult>? Begin(SyncInfo<TResult>? sent)
        {
            if (sent != null) waiting = HoldInput(mayLast: true);
            return sent;
        }

        void End(Action? tell)
        {
            waiting?.Dispose();
            tell?.Invoke();
        }
    }

    /// <summary>Asks for what this menu shows. Once it has been closed, nobody needs the answer.</summary>
    /// <inheritdoc cref="Ask"/>
    public void AskAndShow<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult> show, Action? onRefused = null)
        where TRoom : class =>
        Ask(request, result =>
        {
            if (this.Exists()) show(result);
        }, () =>
        {
            if (this.Exists()) onRefused?.Invoke();
        });

    /// <summary>The menu takes no input while the job runs.</summary>
    public TaskHandle DoWithBusyRef(IEnumerator<Wait> job)
    {
        return Engine.Tasks.Start(Run(), under: Object);

        IEnumerator<Wait> Run()
        {
            if (BusyRef == 0) Deactivate(final: false);
            // A task of its own: if it fails, the menu is free again.
            using (HoldInput(mayLast: true)) yield return Wait.For(Engine.Tasks.Start(job, under: Object));
            if (BusyRef == 0) Activate(initial: false);
        }
    }

    public TaskHandle DoWithBusyRef(TaskHandle jobHandle)
    {
        return Engine.Tasks.Start(Run(), under: Object);

        IEnumerator<Wait> Run()
        {
            using (HoldInput(mayLast: true)) yield return Wait.For(jobHandle);
        }
    }

    /// <summary>As soon as the menu takes input.</summary>
    protected void BeginWriting(InputField field) => MecUtility.DoActionWhenFalse(this, () => InputBlocked, field.Focus);

    /// <summary>The menu is busy until the template has come.</summary>
    public void BeginLoadAssetReference(AssetReference assetReference, Action<Template?> onAssetLoaded)
    {
        var hold = HoldInput(by: assetReference.RuntimeKey);
        ClientAssetManager.Inst.BeginLoadPrefab(assetReference, template =>
        {
            using (hold) onAssetLoaded(template);
        }, this);
    }

    public static void OnPrefabLoaded<T>(Template template, out T storage) where T : Component =>
        storage = template.Prototype.GetComponent<T>()
            ?? throw new InvalidOperationException($"The template '{template.Name}' has no {typeof(T).Name}.");
}
