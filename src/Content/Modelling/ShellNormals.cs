namespace Duneshift.Content.Modelling;

/// <summary>
/// The normals with which a shell is drawn: those of its solid, or of the triangles themselves where faces were pressed in, with
/// a hard edge between two finishes.
/// </summary>
internal sealed class ShellNormals
{
    private readonly Shell m_Shell;
    private readonly Dictionary<(int, Finish), Vector3> m_Pressed = [];

    public ShellNormals(Shell shell)
    {
        m_Shell = shell;
        if (shell.Normals.Length != shell.Corners.Count) shell.RefreshNormals();
        if (shell.Pressed.Count == 0) return;
        foreach (var face in shell.Faces)
        {
            if (!IsPressed(face)) continue;
            var (a, b, c) = (shell.Corners[face.A], shell.Corners[face.B], shell.Corners[face.C]);
            var facing = Vector3.Cross(b - a, c - a);
            foreach (var corner in (ReadOnlySpan<int>)[face.A, face.B, face.C])
                m_Pressed[(corner, face.Finish)] = m_Pressed.GetValueOrDefault((corner, face.Finish)) + facing;
        }
    }

    public Vector3 At(int corner, Face face) =>
        m_Shell.Pressed.Count > 0 && IsPressed(face) && m_Pressed[(corner, face.Finish)] is var normal && normal.LengthSquared() > 1e-18f
            ? Vector3.Normalize(normal)
            : m_Shell.Normals[corner];

    private bool IsPressed(Face face) =>
        m_Shell.Pressed.Contains(face.A) || m_Shell.Pressed.Contains(face.B) || m_Shell.Pressed.Contains(face.C);
}
