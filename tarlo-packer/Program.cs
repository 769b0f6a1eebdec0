using Tarlo.Packer;
using Tarlo.Packer.Tables;

const string usage = """
    usage: tarlo-packer                      packs what changed in content/
           tarlo-packer check                reads everything and reports mistakes
           tarlo-packer contact OUT [NAME]   draws the pictures, or those whose name holds NAME, on contact sheets
    """;

string? root = ContentTree.findRoot(Directory.GetCurrentDirectory()) ?? ContentTree.findRoot(AppContext.BaseDirectory);
if (root == null)
{
    Console.Error.WriteLine("run it inside the repository");
    return 2;
}
var content = new ContentTree(root);
var packer = new Packer(content, [new PictureStep(), new SoundStep(), new UiStep(), new TableStep(), new PlainFileStep()], Console.Out);
switch (args)
{
    case []:
        return packer.pack() ? 0 : 1;
    case ["check"]:
        return packer.check() ? 0 : 1;
    case ["contact", var folder]:
        return ContactSheet.write(content, folder, "");
    case ["contact", var folder, var name]:
        return ContactSheet.write(content, folder, name);
    default:
        Console.Error.WriteLine(usage);
        return 2;
}
