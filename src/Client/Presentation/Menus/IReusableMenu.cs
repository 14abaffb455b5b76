namespace Ostrevan.Client;

/// <summary>A menu that can show something else while it is open, so that it is not pushed a second time.</summary>
public interface IReusableMenu
{
    /// <summary>False for data that is another menu's.</summary>
    bool TryReuse(VyrnMenu.MenuData data);
}
