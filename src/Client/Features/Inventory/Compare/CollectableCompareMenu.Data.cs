namespace Ostrevan.Client;

public partial class CollectableCompareMenu : VyrnMenu
{
    public sealed class InitData(ICollectable selectedCollectable) : MenuData
    {
        public ICollectable SelectedCollectable { get; } = selectedCollectable;
    }
}
