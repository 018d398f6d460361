namespace Quillmarsh.Stage;

/// <summary>Children below one another, the first at the top.</summary>
public class ColumnLayout : RowLayout
{
    private protected override int Axis => 1;
}
