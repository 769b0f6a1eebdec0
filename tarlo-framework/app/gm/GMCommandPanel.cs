using Tarlo.Host;
using Tarlo.Layout;
using Tarlo.Native;
using TarloEngine.Native;

namespace TarloEngine;

/// <summary>What the command panel looks like. It must stand before any picture is loaded, so it is made of plain shapes.</summary>
internal static class GMCommandPanel
{
    public const string name = "gmCommandUI";

    private const float _width = 702, _printHeight = 420, _line = 72, _gap = 16, _buttonWidth = 120;

    private static readonly Color _ink = Color.fromRgba(0x2A1448FF), _lacquer = Color.fromRgba(0x35257FF2), _well = Color.fromRgba(0x160A38FF);
    private static readonly Color _main = Color.fromRgba(0xFFC12EFF), _plain = Color.fromRgba(0x4FC6E4FF);

    public static void build(SceneObject container)
    {
        float height = _printHeight + _line + _gap * 3;
        SceneObject panel = UIPlace.add(container, name, (CanvasScaler.width - _width) / 2, 120, _width, height);
        panel.add(new Box { color = _lacquer, corner = 26, line = 5, lineColor = _ink });

        float inner = _width - _gap * 2;
        SceneObject print = UIPlace.add(panel, "helpTip", _gap, _gap, inner, _printHeight);
        print.add(new Box { color = _well, corner = 14 });
        print.add(new RectMask());
        SceneObject lines = UIPlace.add(print, "txt", _gap, 0, inner - _gap * 2, 0);
        RectTransform place = lines.get<RectTransform>()!;
        (place.pivot, place.anchorMin, place.anchorMax, place.anchoredPosition) = (Vector2.zero, Vector2.zero, Vector2.zero, new Vector2(_gap, 0));
        lines.add(new Text { isTarget = false }).look.fontSize = 22;

        float top = _printHeight + _gap * 2, buttons = _buttonWidth * 2 + _gap * 2;
        SceneObject input = UIPlace.add(panel, "cmdInput", _gap, top, inner - buttons, _line);
        input.add(new Box { color = _well, corner = 14 });
        InputField field = input.add(new InputField { prompt = "输入命令，例如 help", margin = 16 });
        field.look.fontSize = 26;
        button(panel, "sendBt", "发送", _main, Color.fromRgba(0x7A2F08FF), _width - _gap * 2 - _buttonWidth * 2, top);
        button(panel, "cancelBt", "关闭", _plain, Color.fromRgba(0x123F70FF), _width - _gap - _buttonWidth, top);
    }

    private static void button(SceneObject panel, string name, string text, Color color, Color outline, float x, float y)
    {
        SceneObject button = UIPlace.centred(panel, name, x, y, _buttonWidth, _line);
        button.add(new Box { color = color, corner = 22, line = 5, lineColor = _ink });
        button.add(new Button());
        Text label = UIPlace.fill(button, "Text").add(new Text { isTarget = false, text = text });
        (label.look.fontSize, label.look.align, label.look.alignY) = (30, AlignX.Center, AlignY.Middle);
        (label.look.stroke, label.look.strokeColor) = (3, outline.toRgba());
    }
}
