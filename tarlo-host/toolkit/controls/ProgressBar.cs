/*
 * Turns a value and its maximum into a share from 0 to 1 and lays out the children by it. Each
 * setter and each change of size leads to refresh, which writes the title and stretches or fills
 * the bar; Slider extends it to place the grip as well. In the other direction, Slider's moveTo
 * turns a touch into a value and sets it through the same property, so dragging and code share one
 * path to the screen.
 */
using System.Globalization;
using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>Shows a share through the length of its child "bar", and as text in its child "title".</summary>
public class ProgressBar : Component
{
    private double _value, _max = 100;
    /// <summary>
    /// _barWidth is the part of the width that the bar leaves free when full, not the bar's own
    /// width.
    /// </summary>
    private float _barWidth, _barX;
    private BarTitle _titleKind;
    protected bool isReversed { get; private set; }

    public double value
    {
        get => _value;
        set
        {
            _value = value;
            refresh();
        }
    }

    public double max
    {
        get => _max;
        set
        {
            _max = value;
            refresh();
        }
    }

    /// <summary>
    /// Only the share is clamped; value itself may lie outside the range. A maximum of 0 or less
    /// gives an empty bar.
    /// </summary>
    protected float share => _max > 0 ? (float)Math.Clamp(_value / _max, 0, 1) : 0;

    protected virtual void refresh()
    {
        if (isDisposed)
            return;
        if (getChild("title") is { } title)
            title.text = _titleKind switch
            {
                BarTitle.Percent => Math.Floor(share * 100 + 0.001).ToString(CultureInfo.InvariantCulture) + "%",
                BarTitle.Value => Math.Round(_value).ToString(CultureInfo.InvariantCulture),
                _ => Math.Round(_value).ToString(CultureInfo.InvariantCulture) + "/" + Math.Round(_max).ToString(CultureInfo.InvariantCulture),
            };
        switch (getChild("bar"))
        {
            case Image { fillMethod: not FillMethod.None } image:
                image.fillAmount = share;
                break;
            case { } bar:
                // Built 200 wide with a bar of 180, the free part is 20; at a width of 300 the
                // full bar is 280, and a share of 0.25 makes it 70. Reversed, it also moves right
                // by 210, so its right end stays put.
                float full = width - _barWidth;
                bar.width = full * share;
                if (isReversed)
                    bar.x = _barX + full * (1 - share);
                break;
        }
    }

    protected override void constructExtension(ComponentLayout layout)
    {
        _titleKind = layout.barTitle;
        isReversed = layout.reverse;
        if (getChild("bar") is { } bar)
        {
            _barWidth = width - bar.width;
            _barX = bar.x;
        }
    }

    protected override void onSizeChanged()
    {
        base.onSizeChanged();
        if (numChildren > 0)
            refresh();
    }

    internal override void applyParentData(ViewLayout layout)
    {
        base.applyParentData(layout);
        // Sets the field, so that the value's setter refreshes once with both numbers in place.
        _max = layout.max;
        value = layout.value;
    }
}

/// <summary>A bar that the player sets by dragging or tapping.</summary>
public class Slider : ProgressBar
{
    private bool _isWhole;

    /// <summary>While the player drags it; not when code sets the value.</summary>
    public readonly EventSlot onChanged = new();

    /// <summary>When the finger lets go of it.</summary>
    public readonly EventSlot onGripTouchEnd = new();

    public Slider()
    {
        onTouchBegin.add(context =>
        {
            context.captureTouch();
            moveTo(context);
        });
        onTouchMove.add(moveTo);
        onTouchEnd.add(context => onGripTouchEnd.run(this, context));
    }

    private void moveTo(EventContext context)
    {
        float at = fromRoot(new Vector2(context.x, context.y)).X;
        float grip = getChild("grip")?.width ?? 0;
        // Puts the grip's middle under the finger: at 60 on a width of 220 with a grip of 20, it
        // is 50 / 200 = 0.25. The lower limit of 1 avoids dividing by zero when the grip fills the
        // width.
        float part = Math.Clamp((at - grip / 2) / Math.Max(1, width - grip), 0, 1);
        double wanted = (isReversed ? 1 - part : part) * max;
        if (_isWhole)
            wanted = Math.Round(wanted);
        // A move that ends at the same value, as is frequent with whole numbers, doesn't run
        // onChanged.
        if (wanted == value)
            return;
        value = wanted;
        onChanged.run(this, context);
    }

    protected override void refresh()
    {
        base.refresh();
        // The inverse of moveTo: a share of 0.25 on those 200 puts the grip's left edge at 50.
        if (getChild("grip") is { } grip)
            grip.x = (width - grip.width) * (isReversed ? 1 - share : share);
    }

    protected override void constructExtension(ComponentLayout layout)
    {
        base.constructExtension(layout);
        _isWhole = layout.wholeNumbers;
    }
}
