namespace Ostrevan;

public class UserData
{
    public int Id = 1337;
}
