namespace Ostrevan.Client;

public partial class SpellSetDetailsMenu : VyrnMenu
{
    public sealed class InitData(int elementIndex) : MenuData
    {
        public int ElementIndex { get; } = elementIndex;
    }
}
