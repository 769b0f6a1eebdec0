namespace Tarlo.Generator.Views;

/// <summary>The fixed half of an item's logic.</summary>
internal static class ItemLogicTemplate
{
    public static string write(ViewClass view) => $$"""
        public partial class {{view.name}}Logic : ItemLogic
        {
            public {{view.name}}Logic(string subModelName) : base("{{view.name}}", subModelName) { }

            public new {{view.name}} model => ({{view.name}})_model!;
        }

        """;
}
