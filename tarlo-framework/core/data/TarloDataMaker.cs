namespace TarloEngine;

/// <summary>Creates the framework's own records; the list is generated from their attributes.</summary>
public partial class TarloDataMaker : DataMaker
{
    public TarloDataMaker()
    {
        offSet = TarloDataType.off;
        list = new Func<BaseData>?[TarloDataType.count - TarloDataType.off];
        registAll();
    }

    partial void registAll();
}
