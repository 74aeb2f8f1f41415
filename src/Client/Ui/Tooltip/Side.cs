namespace Velmorin.Client.Ui;

/// <summary>Where a tooltip stands, seen from what it explains.</summary>
public enum Side { Top = 0, Right = 1, Bottom = 2, Left = 3 }
