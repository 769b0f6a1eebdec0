using System.Numerics;
using Tarlo.Layout;
using Tarlo.Toolkit;
using Texture = Tarlo.Host.Texture;

namespace Tarlo.Tests;

/// <summary>A button of 150 × 92 in smaller sizes. A part that is pressed more than the others is drawn from a blurred picture, and its outline gets a pale notch.</summary>
public class NineGridTests
{
    private const int _width = 150, _height = 92;

    [Theory]
    [InlineData(230, 84)]
    [InlineData(130, 60)]
    [InlineData(100, 92)]
    [InlineData(46, 46)]
    public void NoPartOfASmallPictureIsPressedMoreThanThePicture(float width, float height)
    {
        var drawn = new DrawList();
        drawn.clear(750, 1334);
        PictureMesh.draw(drawn, new DrawState(Matrix3x2.Identity, 1, false), new Texture("button", Convert.FromHexString("89504E470D0A1A0A0000000D49484452000000960000005C08060000")), BlendMode.Normal, new Vector2(_width, _height), new Vector4(40, 36, 40, 44), false,
            new Vector4(0, 0, width, height), 0xFFFFFFFF, FillMethod.None, 1);

        Assert.Equal(9 * 4, drawn.vertexCount);
        for (int first = 0; first < drawn.vertexCount; first += 4)
        {
            (Vertex from, Vertex to) = (drawn.vertices[first], drawn.vertices[first + 2]);
            float most = _height / height + 0.01f;
            Assert.InRange((to.u - from.u) * _width / (to.x - from.x), 0, most);
            Assert.InRange((to.v - from.v) * _height / (to.y - from.y), 0, most);
        }
    }
}
