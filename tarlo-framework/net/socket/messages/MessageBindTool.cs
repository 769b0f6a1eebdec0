namespace TarloEngine;

/// <summary>For the id of a request, the ids of the responses that answer it.</summary>
public class MessageBindTool : ArrayDic<int[]>;

/// <summary>None of the framework's own requests waits for an answer.</summary>
public class TarloRequestBindTool : MessageBindTool
{
    public TarloRequestBindTool()
    {
        offSet = TarloRequestType.off;
        list = new int[]?[TarloRequestType.count - TarloRequestType.off];
    }
}
