/*
 * Plans a texture for each picture of the stock, in the stock's order although the documents are
 * made in parallel; rendering waits until an output's function is called.
 */
using System.Xml.Linq;

namespace Tarlo.Packer;

/// <summary>Textures of the UI packages.</summary>
public sealed class PictureStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        var stock = content.pictures.Value;
        var outputs = stock.all.AsParallel().AsOrdered().Select(picture =>
        {
            string package = UiStep.packageName(content, picture.package);
            string key = PackOutput.digest($"{PictureRenderer.RENDER_SCALE} {picture.document().ToString(SaveOptions.DisableFormatting)}");
            return new PackOutput($"automatic_fgui_texture/{package}/{package}_{picture.name}.png", "pictures of " + package, key, () => PictureRenderer.render(picture));
        }).ToList();
        // Must follow ToList, since making the documents is what finds references that lead
        // nowhere.
        problems.AddRange(stock.problems.Distinct());
        return outputs;
    }
}
