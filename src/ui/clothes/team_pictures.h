#pragma once

/// Gives the pictures of a kit on the drawing table their painters: kits and riders that change colour while
/// one looks, and what stands behind them. `Pictures::define` calls it.
void defineTeamPictures();
