namespace Ostrevan;

[Flags]
public enum FollowerFlags
{
    None = 0,
    Seen = 1,
}
