namespace Reltor;

/// <summary>The types that travel by a typed operation of the buffer.</summary>
static class ScalarPackers
{
    public static readonly Dictionary<Type, Packer> All = new()
    {
        [typeof(string)] = new ScalarPacker<string>((blob, value) => blob.Pack(value), blob => blob.UnpackString()),
        [typeof(bool)] = new ScalarPacker<bool>((blob, value) => blob.Pack(value), blob => blob.UnpackBool()),
        [typeof(int)] = new ScalarPacker<int>((blob, value) => blob.Pack(value), blob => blob.UnpackInt()),
        [typeof(uint)] = new ScalarPacker<uint>((blob, value) => blob.Pack(value), blob => blob.UnpackUint()),
        [typeof(long)] = new ScalarPacker<long>((blob, value) => blob.Pack(value), blob => blob.UnpackLong()),
        [typeof(float)] = new ScalarPacker<float>((blob, value) => blob.Pack(value), blob => blob.UnpackFloat()),
        [typeof(sbyte)] = new ScalarPacker<sbyte>((blob, value) => blob.Pack(value), blob => blob.UnpackSbyte()),
        [typeof(byte)] = new ScalarPacker<byte>((blob, value) => blob.Pack(value), blob => blob.UnpackByte()),
        [typeof(Blob)] = new ScalarPacker<Blob>((blob, value) => blob.Pack(value), blob => blob.UnpackBlob()),
    };
}

sealed class ScalarPacker<T>(Action<Blob, T> write, Func<Blob, T> read) : Packer<T>
{
    public override void Write(Blob blob, T value) => write(blob, value);

    public override T Read(Blob blob) => read(blob);
}
