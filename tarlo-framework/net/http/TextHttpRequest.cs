using System.Text;

namespace TarloEngine;

/// <summary>A request whose body and answer are texts.</summary>
public abstract class TextHttpRequest : BaseHttpRequest
{
    protected string? _body;
    protected string _answer = "";
    protected Action<string>? _completeFunc;
    protected Action<string?>? _errorFunc;

    protected override void write()
    {
        if (_body == null)
            return;
        _postStream = new BytesWriteStream();
        _postStream.writeUTFBytes(_body);
    }

    protected override void read() => _answer = Encoding.UTF8.GetString(_resultStream!.getBuf(), 0, _resultStream.length());

    protected override void onComplete() => _completeFunc?.Invoke(_answer);

    protected override void onError(string? error) => _errorFunc?.Invoke(error);
}
