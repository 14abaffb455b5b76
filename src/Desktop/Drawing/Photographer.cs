using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws what stands still on the stage as a photograph, which may be as dear to take as it likes. While the eye moves, the
/// last photograph is thrown back onto the things that it shows; where the eye comes to rest, the next one is taken.</summary>
sealed class Photographer(Studio studio) : IDisposable
{
    const int FramesOfRest = 3, FramesOfFading = 12;

    /// <summary>From far above, things on a board lie flat. Its first picture is a sharp one, unless the eye moves for longer.</summary>
    const int MostFramesOfFlight = 6;

    /// <summary>So far away that it hardly moves against the eye.</summary>
    static readonly MeshDrawing sky = new(
        new Mesh("Sky", [Corner(-200, -60), Corner(-200, 140), Corner(200, 140), Corner(200, -60)], [0, 1, 2, 0, 2, 3]), Matrix4x4.Identity,
        new Surface(Color.Black));

    /// <summary>How far beside a photograph its edge still serves, in shares of its size. On a board that would show as streaks: there it
    /// fades as far inside its edge.</summary>
    const float Beside = 0.3f, InsideOnBoard = 0.05f;

    /// <summary>A share of the picture's height.</summary>
    const float SmallInTown = 0.045f;

    /// <summary>On it lie the things on a board while the eye moves.</summary>
    static readonly MeshDrawing board = new(
        new Mesh("Board", [Corner(-200, -200, 0), Corner(-200, 200, 0), Corner(200, 200, 0), Corner(200, -200, 0)], [0, 1, 2, 0, 2, 3]),
        Matrix4x4.CreateRotationX(MathF.PI / 2), new Surface(Color.Parse("5a7a48")));

    /// <summary>The one before is kept: it knows what lies beside the new one, and the eye often returns to where it was.</summary>
    Photograph? now, before;
    /// <summary>The last one of the whole stage, while things on it are looked at closely, one after the other, or what comes and goes is
    /// away.</summary>
    Photograph? whole;
    /// <summary>All of a board from far above, for what the others do not show.</summary>
    Photograph? survey;
    Exposure? exposure, surveying, lookingAhead;
    View shown, shownBefore, shownWhole, seen, exposed, surveyed, lookedAhead, ahead;
    int rest, fading, dark, lastCut, flight;
    bool isTableBare;

    /// <summary>The more, the less each of them stutters.</summary>
    public int FramesOfExposure { get; set; } = 6;

    /// <summary>The same for the first picture of a place.</summary>
    public int FramesOfFirstExposure { get; set; } = 1;

    /// <summary>Whether players see the dark until the first picture is there.</summary>
    public bool ComesOutOfDark { get; set; }

    /// <summary>To be called once a frame, while no target is begun.</summary>
    /// <param name="picture">Its first light is the lamp over the stage.</param>
    public void Prepare(WorldPicture picture, Vector2 size)
    {
        var wanted = new View(
            picture.View * picture.Projection, size, DescribeAir(picture), SetPainter.Describe(picture.Meshes), picture.Focus > 0);
        rest = wanted.IsLike(seen) ? rest + 1 : 0;
        var isOtherPlace = wanted.Air != seen.Air && seen != default;
        seen = wanted;
        if (isOtherPlace)
        {
            // There is nothing to remember of it, and it may not be complete yet: for a moment there is only the night.
            ForgetPlace();
            return;
        }
        // Seen from elsewhere, most of what is in view now would be smeared.
        if (picture.LastCut != lastCut && picture.BoardReach <= 0 && !wanted.IsLike(shown)) ForgetPlace();
        lastCut = picture.LastCut;
        // In a window of another shape the tray stands elsewhere, and the last picture would show it a second time.
        if (now != null && !wanted.ShowsSameAs(shown) && !wanted.HasShapeOf(shown)) ForgetPlace();
        if (picture is { BoardReach: > 0, IsStill: false } && survey == null)
        {
            // It shows everything, wherever the eye is by then.
            Survey(picture, wanted, FramesOfFirstExposure);
            if (survey == null) return;
        }
        if (now == null && rest < FramesOfRest) flight++;
        // A picture from a step away is better than none, and than one of things that are gone.
        var isTrue = survey != null || now != null && wanted.ShowsSameAs(shown);
        // An eye that a blow has shaken comes back, and the next strip with it.
        if (!(isTrue && rest >= FramesOfRest ? wanted.IsLike(exposed) : wanted.ShowsSameAs(exposed))) Forget(ref exposure);
        // While the eye moves, the new picture is seen in full, and stays so.
        fading = wanted.IsLike(shown) ? Math.Max(0, fading - 1) : 0;
        if (dark > 0) dark--;
        if (wanted.IsLike(shown))
        {
            if (fading > 0) return;
            if (picture.BoardReach > 0) Survey(picture, wanted, 2 * FramesOfExposure);
            else LookAhead(picture, wanted);
            return;
        }
        if (isTrue && rest < FramesOfRest) return;
        if (before != null && (wanted.IsLike(shownBefore) || !isTrue && wanted.ShowsSameAs(shownBefore)))
        {
            (now, before, shown, shownBefore, fading) = (before, now, shownBefore, shown, FramesOfFading);
            return;
        }
        if (whole != null && wanted.IsLike(shownWhole))
        {
            Forget(ref before);
            before = now;
            now = whole;
            whole = null;
            shownBefore = shown;
            shown = shownWhole;
            fading = FramesOfFading;
            return;
        }
        if (exposure == null && wanted.ShowsSameAs(ahead)) (exposure, exposed, lookingAhead) = (lookingAhead, ahead, null);
        if (exposure == null) (exposure,
            exposed) = (new Exposure(studio, picture, size, strips: HasPicture ? FramesOfExposure : FramesOfFirstExposure), wanted);
        if (exposure.Advance() is { } next) Show(next, exposed);
    }

    /// <summary>Whether there is anything to show, however the eye moves.</summary>
    public bool HasPicture => now != null || survey != null && flight > MostFramesOfFlight;

    /// <summary>From 1 to 0 while a place comes out of the dark that it was photographed in.</summary>
    public float Darkness => dark / (float)FramesOfFading;

    /// <summary>False while one picture fades into the next, or the eye moves.</summary>
    public bool TryCopyToWindow()
    {
        if (fading > 0 || !seen.IsLike(shown) || seen.Size != shown.Size) return false;
        now!.Picture.Show();
        return true;
    }

    /// <summary>Leaves a depth behind that hides what is not to be seen on the bare table.</summary>
    /// <param name="toView">As for everything else that is drawn.</param>
    /// <param name="isTableBare">Nothing will fall on the table.</param>
    public void Draw(WorldPicture picture, in Matrix4x4 toView, bool isUpsideDown, bool isTableBare)
    {
        this.isTableBare = isTableBare;
        Gl.EnableDepthTest();
        // A photograph that is being taken may have left it off.
        Gl.EnableColorBlend();
        var isResting = seen.IsLike(shown);
        // Where only something on the stage has changed, the last picture serves until the next one is there.
        var isInPlace = seen.IsFromSamePlaceAs(shown) && (fading == 0 || shown.IsFromSamePlaceAs(shownBefore));
        if (!isInPlace && FindStage() is { } stage)
            Remember(stage, now!, picture, toView, isUpsideDown);
        else if (isResting && fading > 0) Remember(before ?? survey!, survey ?? now!, picture, toView, isUpsideDown);
        else if (!isResting)
            Remember(now ?? survey!, survey ?? (shownBefore.ShowsSameAs(seen) ? before : now) ?? now!, picture, toView, isUpsideDown);
        if (!isResting) return;
        if (fading == 0) Gl.DisableColorBlend();
        else WorldRenderer.ClearDepth();
        studio.Show.Program.Use();
        studio.Show.Program.Set("isUpsideDown", isUpsideDown ? 1f : 0);
        studio.Show.Program.Set("strength", 1 - fading / (float)FramesOfFading);
        studio.Show.Draw(now!.Picture.TextureId);
        Gl.EnableColorBlend();
    }

    public void Dispose() => ForgetPlace();

    void ForgetPlace()
    {
        Forget(ref now);
        Forget(ref before);
        Forget(ref whole);
        Forget(ref exposure);
        Forget(ref lookingAhead);
        Forget(ref survey);
        Forget(ref surveying);
        shown = default;
        shownBefore = default;
        surveyed = default;
        lookedAhead = default;
        fading = 0;
        flight = 0;
    }

    static void Forget<T>(ref T? thing) where T : class, IDisposable
    {
        thing?.Dispose();
        thing = null;
    }

    int DescribeAir(WorldPicture picture) =>
        HashCode.Combine(picture.Lights[0], picture.Ambient, picture.Mist, picture.Background, picture.BackgroundTop,
            studio.Darkroom.Retouch);

    void Show(Photograph next, in View view)
    {
        if (HasPicture) fading = FramesOfFading;
        else LeaveDark();
        Forget(ref exposure);
        Forget(ref lookingAhead);
        if (view.IsClose && shown.IsClose && !shownBefore.IsClose || before is { Passing.Count: > 0 } && next.Passing.Count == 0)
        {
            Forget(ref whole);
            whole = before;
            shownWhole = shownBefore;
            before = null;
        }
        Forget(ref before);
        before = now;
        shownBefore = shown;
        now = next;
        shown = view;
    }

    /// <summary>While the eye rests there is time for a picture without what will be taken away.</summary>
    void LookAhead(WorldPicture picture, in View wanted)
    {
        if (wanted.IsLike(lookedAhead)) return;
        var later = wanted with { Set = SetPainter.Describe(picture.Meshes, withPassing: false) };
        if (later.Set != wanted.Set && !(before != null && later.IsLike(shownBefore)))
        {
            // It goes on after a blow that has shaken the eye.
            if (lookingAhead == null)
                (lookingAhead, ahead) = (new Exposure(studio, picture, wanted.Size, 2 * FramesOfExposure, withPassing: false), later);
            if (lookingAhead.Advance() is not { } next) return;
            Forget(ref lookingAhead);
            Forget(ref before);
            before = next;
            shownBefore = later;
        }
        lookedAhead = wanted;
    }

    /// <summary>While things are looked at closely: the photograph that shows the stage around them, too, and sharply.</summary>
    Photograph? FindStage() =>
        !shown.IsClose && !shownBefore.IsClose ? null : !shown.IsClose ? now : !shownBefore.IsClose ? before : whole;

    void LeaveDark()
    {
        if (ComesOutOfDark) dark = FramesOfFading;
    }

    /// <summary>Takes one more strip of it, unless it is up to date.</summary>
    void Survey(WorldPicture picture, in View wanted, int strips)
    {
        if (!wanted.ShowsSameAs(surveyed))
        {
            var above = picture.CopyView();
            var ahead = Vector3.Cross(picture.Right, picture.Up);
            var reach = picture.BoardReach;
            var lens = picture.Projection;
            var size = wanted.Size;
            // A board lies across, however the window stands.
            if (size.X < size.Y) (lens.M11, lens.M22, size) = (lens.M22, lens.M11, new Vector2(size.Y, size.X));
            above.Projection = lens;
            var distance = reach * MathF.Max(lens.M11, 0.9f * lens.M22) / lens.M34;
            above.Mist = above.Mist.WithAlpha(above.Mist.A * picture.Eye.Y / (-ahead.Y * distance));
            above.MoveEye(-ahead * distance);
            Forget(ref surveying);
            surveying = new Exposure(studio, picture, size, strips, above);
            surveyed = wanted;
        }
        if (surveying?.Advance() is not { } next) return;
        if (!HasPicture) LeaveDark();
        Forget(ref surveying);
        Forget(ref survey);
        survey = next;
    }

    /// <param name="other">For what the first one does not show.</param>
    void Remember(Photograph photograph, Photograph other, WorldPicture picture, in Matrix4x4 toView, bool isUpsideDown)
    {
        var memory = studio.Memory;
        memory.Use();
        memory.Set("picture", 0);
        memory.Set("other", 1);
        memory.Set("toPicture", photograph.ToPicture);
        memory.Set("toOther", other.ToPicture);
        memory.Set("eye", photograph.Eye);
        memory.Set("otherEye", other.Eye);
        memory.Set("isSky", 0f);
        memory.Set("looksBehind", 0f);
        memory.Set("margin", picture.BoardReach > 0 ? -InsideOnBoard : Beside);
        memory.Set("ambient", new Vector3(picture.Ambient.R, picture.Ambient.G, picture.Ambient.B));
        Gl.ActiveTextureSlot(1);
        Gl.EnableTexture(other.Picture.TextureId);
        Gl.ActiveTextureSlot(0);
        Gl.EnableTexture(photograph.Picture.TextureId);
        if (picture.BoardReach > 0)
        {
            Gl.DisableBackfaceCulling();
            Remember(board, toView, isUpsideDown);
        }
        else RememberSet(picture, photograph, toView, isUpsideDown);
        Gl.DisableVertexArray();
        Gl.DisableShader();
    }

    /// <summary>What comes and goes is drawn as the photograph shows it: what has come since would wear what was behind it, and what has
    /// gone would lie smeared over that.</summary>
    void RememberSet(WorldPicture picture, Photograph photograph, in Matrix4x4 toView, bool isUpsideDown)
    {
        var known = picture.Meshes.Where(static drawing => drawing is { IsSet: true, IsPassing: false }).Concat(photograph.Passing);
        Gl.EnableBackfaceCulling();
        var isTown = picture.Meshes.Exists(static drawing => drawing is { IsSet: true, Surface.IsSculpted: true });
        // Small things of a town are there only as pictures on what is behind them.
        studio.Memory.Set("looksBehind", isTown ? 0f : 1);
        foreach (var drawing in known)
        {
            if (isTown && IsSmall(drawing, picture) || !WorldRenderer.IsInView(drawing, toView)) continue;
            Remember(drawing, toView, isUpsideDown);
        }
        // Above a photograph that looked down there was still the night.
        // Seen from where the photograph was taken, all of it fits.
        var hasMoved = !seen.IsFromSamePlaceAs(seen with { ToPicture = photograph.ToPicture });
        studio.Memory.Set("isSky", hasMoved ? 1f : 0);
        Remember(sky with { Surface = new Surface(picture.BackgroundTop ?? Color.Black, Emission: 1) }, toView, isUpsideDown);
        studio.Memory.Set("isSky", 0f);
        WorldRenderer.ClearDepth();
        if (isTableBare) return;
        Gl.ColorMask(false, false, false, false);
        foreach (var drawing in known)
            if (WorldRenderer.IsAboveTable(drawing) && WorldRenderer.IsInView(drawing, toView))
                Remember(drawing, toView, isUpsideDown);
        Gl.ColorMask(true, true, true, true);
    }

    /// <summary>A town has hundreds of small things. While the eye flies, their pictures on what is behind them will do.</summary>
    bool IsSmall(in MeshDrawing drawing, WorldPicture picture)
    {
        var box = drawing.Mesh.Bounds.Placed(drawing.World);
        return box.Extents.Length() * picture.PixelsPerUnitAt(box.Center, seen.Size.Y) < SmallInTown * seen.Size.Y;
    }

    void Remember(in MeshDrawing drawing, in Matrix4x4 toView, bool isUpsideDown)
    {
        var memory = studio.Memory;
        WorldRenderer.Place(memory, drawing, toView);
        memory.Set("color", drawing.Surface.Color);
        memory.Set("emission", drawing.Surface.Emission);
        Gl.SetCullFace(drawing.World.GetDeterminant() < 0 != isUpsideDown ? Gl.Back : Gl.Front);
        studio.Meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
    }

    static MeshVertex Corner(float x, float y, float z = 90) => new(new Vector3(x, y, z), -Vector3.UnitZ, default);

    /// <param name="ToPicture">From where the stage is seen.</param>
    /// <param name="Air">Tells the light of one place from that of another.</param>
    /// <param name="Set">The same for what stands there.</param>
    /// <param name="IsClose">Shows one thing sharply.</param>
    readonly record struct View(Matrix4x4 ToPicture, Vector2 Size, int Air, int Set, bool IsClose)
    {
        const float Hair = 0.0005f;

        /// <summary>The number of pixels may change every few seconds, as the game keeps fluent.</summary>
        bool Serves(Vector2 size) => size.X / MathF.Max(Size.X, 1) is > 0.9f and < 2.2f;

        public bool HasShapeOf(in View other) => MathF.Abs(Size.X * other.Size.Y - Size.Y * other.Size.X) < 0.02f * Size.X * other.Size.Y;

        /// <summary>The same to the eye: a camera that has arrived may still tremble by less than one can see.</summary>
        public bool IsLike(in View other) => ShowsSameAs(other) && IsFromSamePlaceAs(other);

        public bool IsFromSamePlaceAs(in View other)
        {
            for (var row = 0; row < 4; row++)
                for (var column = 0; column < 4; column++)
                    if (MathF.Abs(ToPicture[row, column] - other.ToPicture[row, column]) > Hair) return false;
            return true;
        }

        /// <summary>From wherever it is seen.</summary>
        public bool ShowsSameAs(in View other) => (Air, Set) == (other.Air, other.Set) && Serves(other.Size);
    }
}
