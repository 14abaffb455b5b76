namespace Ostrevan;

public static class Const
{
    public const int GridSize = 7;
}
