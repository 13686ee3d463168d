/*
 * Keeps the ten distinct entries of a symmetric 4x4 matrix, so a sum over many planes takes no
 * more room than one: OfPlane makes the entries, + gathers them, and At evaluates the sum at a
 * point.
 */
namespace Duneshift.Content.Modelling;

/// <summary>The weighted sum of squared distances to a number of planes.</summary>
internal readonly record struct Quadric(
    double Xx, double Xy, double Xz, double Xw, double Yy, double Yz, double Yw, double Zz, double Zw, double Ww)
{
    /// <summary>
    /// The normal must have unit length, or the result is not a squared distance.
    /// </summary>
    public static Quadric OfPlane(Vector3 normal, Vector3 point, float weight)
    {
        var (x, y, z, w) = ((double)normal.X, (double)normal.Y, (double)normal.Z, -(double)Vector3.Dot(normal, point));
        return new Quadric(
            x * x * weight, x * y * weight, x * z * weight, x * w * weight, y * y * weight,
            y * z * weight, y * w * weight, z * z * weight, z * w * weight, w * w * weight);
    }

    public static Quadric operator +(Quadric a, Quadric b) => new(
        a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.Xw + b.Xw, a.Yy + b.Yy,
        a.Yz + b.Yz, a.Yw + b.Yw, a.Zz + b.Zz, a.Zw + b.Zw, a.Ww + b.Ww);

    /// <summary>
    /// Mixed terms count twice because the matrix is symmetric. For the plane y = 2 with weight 3,
    /// y = 5 gives 75 + 12 - 60 = 27, which is 3 * 3².
    /// </summary>
    public double At(Vector3 p) =>
        Xx * p.X * p.X + Yy * p.Y * p.Y + Zz * p.Z * p.Z + Ww
        + 2 * (Xy * p.X * p.Y + Xz * p.X * p.Z + Xw * p.X + Yz * p.Y * p.Z + Yw * p.Y + Zw * p.Z);
}
