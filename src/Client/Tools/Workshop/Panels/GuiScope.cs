namespace Ostrevan.EditorModule.LayoutScopes;

/// <summary>Changes how a panel is told, until it is disposed.</summary>
public abstract class GuiScope : IDisposable
{
    bool isClosed;

    public void Dispose()
    {
        if (isClosed) return;
        isClosed = true;
        CloseScope();
        GC.SuppressFinalize(this);
    }

    protected abstract void CloseScope();
}
