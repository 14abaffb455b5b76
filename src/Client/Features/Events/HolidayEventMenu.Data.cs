namespace Ostrevan.Client;

public partial class HolidayEventMenu : VyrnMenu
{
    public sealed class InitData(int eventId) : MenuData
    {
        public int EventId { get; } = eventId;
    }
}
