namespace TarloEngine;

/// <summary>Creates the framework's own requests; the list is generated from their attributes.</summary>
public partial class TarloRequestMaker : DataMaker
{
    public TarloRequestMaker()
    {
        offSet = TarloRequestType.off;
        list = new Func<BaseData>?[TarloRequestType.count - TarloRequestType.off];
        registAll();
    }

    partial void registAll();
}

/// <summary>Creates the framework's own responses.</summary>
public partial class TarloResponseMaker : DataMaker
{
    public TarloResponseMaker()
    {
        offSet = TarloResponseType.off;
        list = new Func<BaseData>?[TarloResponseType.count - TarloResponseType.off];
        registAll();
    }

    partial void registAll();
}
