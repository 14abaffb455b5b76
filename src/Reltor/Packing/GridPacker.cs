namespace Reltor;

/// <summary>A two-dimensional array travels as both lengths and its elements row by row.</summary>
sealed class GridPacker<T> : Packer<T?[,]>
{
    readonly Packer<T> elementPacker = For<T>();
    readonly ArrayPacker<T> rowsPacker = new();

    public override void Write(Blob blob, T?[,] value)
    {
        blob.Pack(value.GetLength(0));
        blob.Pack(value.GetLength(1));
        foreach (var element in value) elementPacker.WriteOptional(blob, element);
    }

    public override T?[,] Read(Blob blob)
    {
        var rows = blob.UnpackInt();
        var columns = blob.UnpackInt();
        if (rows is < 0 or > Blob.MAX_SIZE || columns is < 0 or > Blob.MAX_SIZE) throw Blob.NoData();
        blob.CheckCount((long)rows * columns);

        var elements = rowsPacker.ReadElements(blob, rows * columns);
        var grid = new T?[rows, columns];
        for (var i = 0; i < elements.Length; i++) grid[i / columns, i % columns] = elements[i];
        return grid;
    }
}
