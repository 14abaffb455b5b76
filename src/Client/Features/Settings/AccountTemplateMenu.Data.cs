namespace Ostrevan.Client;

public partial class AccountTemplateMenu : VyrnMenu
{
    /// <param name="isEngagementMenu">Opened from the title screen, where an account can still be made from the template.</param>
    public sealed class AccountTemplateData(bool isEngagementMenu) : MenuData
    {
        public bool IsEngagementMenu { get; } = isEngagementMenu;
    }
}
