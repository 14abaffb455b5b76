using Tabletop;

namespace Ostrevan.Client.Tests.Net.RoomControllers;

/// <summary>Writes down what it is given to show.</summary>
sealed class ShowingMenu(List<object?> shown) : VyrnMenu, IReusableMenu
{
    public static SceneObject Build(List<object?> shown) => new("Menu", new RectTransform()) { new ShowingMenu(shown) };

    public override void LoadData(MenuData? menuData)
    {
        shown.Add(menuData);
        base.LoadData(menuData);
    }

    public bool TryReuse(MenuData data)
    {
        shown.Add(data);
        return true;
    }
}
