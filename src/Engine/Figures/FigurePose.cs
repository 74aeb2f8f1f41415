using SkiaSharp;

namespace Velmorin.Engine;

/// <summary>One moment of a figure: where its bones are, and what its face and hands show.</summary>
internal sealed class FigurePose(FigureKit kit)
{
    public readonly BoneMove[] Bones = NoMoves(kit.BoneNames.Length);
    public readonly string?[] Parts = new string?[FigureKit.Parts.Length];
    readonly SKMatrix[] matrices = new SKMatrix[kit.BoneNames.Length];

    /// <summary>Which of the kit's drawing orders holds: 1 near arm ahead, 2 far arm, 3 near then far, 4 far then near.</summary>
    public int Order;

    static BoneMove[] NoMoves(int count)
    {
        var moves = new BoneMove[count];
        Array.Fill(moves, BoneMove.None);
        return moves;
    }

    public void BringForward(string arm) => Order = (Order, arm) switch
    {
        (0, "armN") => 1,
        (0, _) => 2,
        (1, "armF") => 3,
        (2, "armN") => 4,
        _ => Order,
    };

    public void CopyFrom(FigurePose other)
    {
        other.Bones.CopyTo(Bones, 0);
        other.Parts.CopyTo(Parts, 0);
        Order = other.Order;
    }

    /// <summary>Stands the figure as its recipe says, with this expression and nothing playing.</summary>
    public void Rest(FigureRecipe recipe, FigureStance stance, FigureExpression face)
    {
        Array.Fill(Bones, BoneMove.None);
        Array.Clear(Parts);
        Order = 0;
        foreach (ref readonly var b in stance.Bones.AsSpan()) Bones[b.Bone] = Bones[b.Bone].With(b.Move);
        foreach (ref readonly var b in face.Bones.AsSpan()) Bones[b.Bone] = Bones[b.Bone].With(b.Move);
        foreach (var arm in stance.Front) BringForward(arm);
        Parts[0] = face.Eyes;
        Parts[1] = face.Brows;
        Parts[2] = face.Mouth == "rest" ? recipe.RestMouth : face.Mouth;
        Parts[3] = stance.NearHand;
        Parts[4] = stance.FarHand;
        foreach (var (part, thing) in recipe.Hold) Parts[FigureKit.Part(part)] = thing;
    }

    /// <summary>Comes from another pose: 0 is still that one, 1 only this. What is exchanged changes half way.</summary>
    public void ComeFrom(FigurePose from, float at)
    {
        for (int i = 0; i < Bones.Length; i++) Bones[i] = BoneMove.Between(from.Bones[i], Bones[i], at);
        if (at >= .5f) return;
        from.Parts.CopyTo(Parts, 0);
        Order = from.Order;
    }

    /// <summary>The matrices of all bones, after <paramref name="view"/>. They hold until the next call.</summary>
    public SKMatrix[] Matrices(FigureBone[] bones, in SKMatrix view)
    {
        Span<SKMatrix> unscaled = stackalloc SKMatrix[bones.Length]; // without the bone's own scale, for Free children
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = bones[i];
            var move = Bones[i];
            var (sin, cos) = MathF.SinCos(move.Turn * MathF.PI / 180);
            float sx = move.ScaleX * bone.Scale, sy = move.ScaleY * bone.Scale;
            var parent = bone.Parent < 0 ? view : matrices[bone.Parent];
            float x = bone.X + move.X, y = bone.Y + move.Y;
            float atX = parent.ScaleX * x + parent.SkewX * y + parent.TransX, atY = parent.SkewY * x + parent.ScaleY * y + parent.TransY;
            if (bone.Level) parent = view;
            else if (bone.Free) parent = unscaled[bone.Parent];
            unscaled[i] = Turned(parent, 1, 1);
            matrices[i] = Turned(parent, sx, sy);

            // parent x place x turn x scale x back from the pivot; the shapes of a level bone lie around 0,0 already.
            SKMatrix Turned(in SKMatrix p, float scaleX, float scaleY)
            {
                float a = (p.ScaleX * cos + p.SkewX * sin) * scaleX, b = (p.SkewY * cos + p.ScaleY * sin) * scaleX;
                float c = (p.SkewX * cos - p.ScaleX * sin) * scaleY, d = (p.ScaleY * cos - p.SkewY * sin) * scaleY;
                float px = bone.Level ? 0 : bone.X, py = bone.Level ? 0 : bone.Y;
                return new SKMatrix(a, c, atX - a * px - c * py, b, d, atY - b * px - d * py, 0, 0, 1);
            }
        }
        return matrices;
    }
}
