using Tarlo.Desktop;
using Tarlo.Host;
using TarloEngine.Native;

namespace Tarlo.Tests;

public sealed class NativeElementTests : RunningSamples
{
    [Fact]
    public void ALinkIsFoundUnderTheFingerAlsoAfterAPicture()
    {
        AdvancedText text = NativeSamples.richText(place);
        var found = new List<string>();
        text.OnClick = found.Add;
        text.look.fontSize = 20;
        // Each character is as wide as the font size, and so is a picture.
        text.OriginalText = "去[/http_商店_shop]用[/001]买[/http_东西_42]，[/http__nothing]";
        Assert.Equal("去<color=#3e94f0>商店</color>用<quad name=001 size=20 width=1 />买<color=#3e94f0>东西</color>，", text.text);
        host.frame();
        foreach (float character in new[] { 0.5f, 1.5f, 3.5f, 4.5f, 5.5f, 6.5f, 7.5f, 8.5f })
            hand.tap(20 + character * 20, 32);
        Assert.Equal(["shop", "42", "42"], found);
    }

    [Fact]
    public void ALinkOverTwoLinesIsOneLink()
    {
        AdvancedText text = NativeSamples.richText(place);
        int clicks = 0;
        text.OnClick = _ => clicks++;
        text.look.fontSize = 50;
        text.OriginalText = "一二三四五六七[/http_八九十_x]";
        host.frame();
        hand.tap(20 + 375, 50);
        hand.tap(20 + 25, 110);
        hand.tap(20 + 375, 110);
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(0, "x<quad width=1.50>y<quad width=1.50>", 1, 3, 17)]
    [InlineData(20, "x<size=20><quad width=1.50></size>y<size=20><quad width=1.50></size>", 10, 28, 17)]
    public void AnImageFontPutsPicturesInThePlaceOfKeys(float size, string replaced, int first, int second, int length)
    {
        var texture = new Texture("t", Convert.FromHexString("89504E470D0A1A0A0000000D49484452000000400000004008060000"));
        var font = place.add(new ImageFont());
        Sprite sprite = Sprite.of(texture) with { area = new Rect(0, 0, 48, 32) };
        font.SymbolData = [new SymbolData { sprite = sprite, value = ":)" }, new SymbolData { sprite = sprite, value = ":(" }];
        ReplacementInfo info = font.ReplaceText("x:)y:(", size);
        Assert.Equal((replaced, length), (info.ReplacedText, info.ReplacedSpriteLength));
        Assert.Equal([first, second], info.Symbols.Select(symbol => symbol.Index));
        Assert.Equal([new(0, 1), new(0.75f, 1), new(0.75f, 0.5f), new(0, 0.5f)], info.Symbols[0].UV);
        Assert.Equal("plain", font.ReplaceText("plain", size).ReplacedText);
    }

    [Fact]
    public void WhatIsMovedTellsItsValue()
    {
        UISlider slider = NativeSamples.slider(place);
        hand.moveTo(24 + 101, 28);
        hand.press();
        hand.moveBy(new Vector2(50.5f, 0), 3);
        hand.release();
        Assert.Equal(0.75f, slider.value, 2);
        slider.gameObject.destroy();

        UIScrollBar bar = NativeSamples.scrollBar(place);
        var told = new List<float>();
        bar.setChangeProgressAction(told.Add);
        bar.setValueWithoutCallback(0.2f);
        bar.numberOfSteps = 3;
        hand.tap(249, 20);
        Assert.Equal([0, 1], told);
        bar.gameObject.destroy();

        UIToggle toggle = NativeSamples.toggle(place);
        hand.tap(toggle.gameObject);
        Assert.False(toggle.isOn);
        Assert.Equal("战斗加速", toggle.text);
        toggle.gameObject.destroy();

        UIDropdown dropdown = NativeSamples.dropdown(place);
        hand.tap(dropdown.gameObject);
        hand.tap(100, 170);
        Assert.Equal((1, false), (dropdown.value, dropdown.dropdown.isOpen));
        hand.tap(dropdown.gameObject);
        Assert.True(dropdown.dropdown.isOpen);
        hand.tap(600, 900);
        Assert.False(dropdown.dropdown.isOpen);
    }

    [Fact]
    public void ButtonsAnswerWhileTheyCanBePressed()
    {
        UIButton button = NativeSamples.button(place);
        hand.tap(button.gameObject);
        Assert.Equal("点了1", button.getText()!.text);
        button.button!.interactable = false;
        hand.tap(button.gameObject);
        Assert.Equal("点了1", button.getText()!.text);
        int held = 0;
        button.longPress = () => held++;
        hand.press();
        host.run(830);
        button.doDispose();
        host.run(1000);
        Assert.Equal(2, held);
    }

    [Theory]
    [InlineData(0.6f, 0)]
    [InlineData(0.59f, 1)]
    [InlineData(0.2f, 1)]
    [InlineData(0.19f, 2)]
    [InlineData(-1, 2)]
    public void ABarChangesColourAsItGetsShort(float progress, int sprite)
    {
        var texture = new Texture("t", Convert.FromHexString("89504E470D0A1A0A0000000D49484452000000400000004008060000"));
        Sprite[] colours = [Sprite.of(texture), Sprite.of(texture) with { grid = new(1) }, Sprite.of(texture) with { grid = new(2) }];
        UIBloodBar bar = NativeSamples.bloodBars(place)[0];
        bar.progress = 0.5f;
        Assert.Equal(1, bar.progress);
        (bar.bloodBar.green, bar.bloodBar.yellow, bar.bloodBar.red) = (colours[0], colours[1], colours[2]);
        bar.progress = progress;
        Assert.Same(colours[sprite], bar.bloodBar.image!.sprite);
        Assert.Equal(Math.Max(0, progress), bar.bloodBar.image.fillAmount);
    }

    [Fact]
    public void TheHoleOfAMaskLetsFingersThrough()
    {
        NativeSamples.guideMask(place);
        host.frame();
        Assert.Equal("mask", host.machine.pointer.find(new Vector2(250, CanvasScaler.height - 100))!.name);
        Assert.Equal("creature", host.machine.pointer.find(new Vector2(100, CanvasScaler.height - 90))!.name);
        UIControl.setTouchEnabled(false);
        Assert.Equal("UITouchMask", host.machine.pointer.find(new Vector2(600, 100))!.name);
        UIControl.setTouchEnabled(true);
        Assert.Null(host.machine.pointer.find(new Vector2(600, 100)));
    }

    [Fact]
    public void AJoystickTellsItsDirectionUntilItIsLetGo()
    {
        JoystickLogic joystick = NativeSamples.joystick(place);
        var told = new List<string>();
        joystick.startFunc = () => told.Add("start");
        joystick.progressFunc = angle => told.Add((angle * MathUtils.RadToDeg).ToString("0"));
        joystick.stopFunc = () => told.Add("stop");
        hand.moveTo(165, 125);
        hand.press();
        hand.moveBy(new Vector2(20, 0), 1);
        host.run(64);
        hand.moveBy(new Vector2(-20, -30), 1);
        hand.release();
        Assert.Equal(["start", "0", "90", "stop"], told);

        told.Clear();
        foreach (KeyCode key in new[] { KeyCode.A, KeyCode.D })
        {
            host.machine.input.pressKey(key);
            host.frame();
        }
        host.machine.input.releaseKey(KeyCode.D);
        host.frame();
        host.machine.input.releaseKey(KeyCode.A);
        host.frame();
        Assert.Equal(["start", "180", "0", "180", "stop"], told);
    }

    [Fact]
    public void AFrameWithoutNewsMakesNoGarbage()
    {
        foreach (NativeSample sample in NativeSamples.all)
            sample.build(UIPlace.add(place, sample.name, 0, 0, sample.width, sample.height));
        void run()
        {
            for (int i = 0; i < 200; i++)
            {
                host.frame();
                Tarlo.Toolkit.Stage.draw();
            }
        }
        run();
        long before = GC.GetAllocatedBytesForCurrentThread();
        run();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void ElementsAreKnownByNameUntilTheirContainerGoes()
    {
        var container = new UIContainer();
        container.init(UIPlace.add(place, "container", 0, 0, 10, 10));
        UIObject first = new() { name = "a" }, second = new UIImage { name = "a" };
        container.registChild(first);
        container.registChild(second);
        Assert.Same(second, container.getChild("a"));
        Assert.Same(container, first.parent);
        Assert.Null(container.getChild<UIText>("b"));
        Assert.Same(container, ViewUtils.getRootByType(second, UIElementType.Model, UIElementType.Container));
        container.doDispose();
        Assert.Null(container.getChild("a"));

        // An element's copy has parts of its own.
        NativeSamples.joystick(place);
        SceneObject model = place.find("joystick")!, copy = model.copy();
        Assert.Same(copy.find("chassis/thumb"), copy.get<UIElementComponent>()!.exports[2].obj);
    }

    [Fact]
    public void AnElementsDescriptionIsARecord()
    {
        var data = new UIObjectData { name = "a", type = UIElementType.Button, intArgs = [1, 2] };
        data.children!.add(null);
        data.children.add(new UIObjectData { name = "b", children = null, strArgs = ["x"] });
        var stream = new BytesWriteStream();
        data.writeBytesFull(stream);
        var read = new UIObjectData();
        read.readBytesFull(new BytesReadStream(stream.getByteArray()));
        Assert.True(read.dataEquals(data));
        Assert.Equal("x", ((UIObjectData)read.clone()!).children!.get(1)!.strArgs![0]);
        read.children!.get(1)!.children = new SList<UIObjectData?>();
        Assert.False(read.dataEquals(data));
        Assert.IsType<UIObjectData>(BytesControl.getDataByID(TarloDataType.UIObject));
    }
}
