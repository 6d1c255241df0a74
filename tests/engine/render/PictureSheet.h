#pragma once

#include "engine/render/Picture.h"

#include <algorithm>

/// Gathers pictures of the screen, two in a row, and leaves them in one file for people to look at.
class PictureSheet
{
public:
    explicit PictureSheet(std::filesystem::path file) : m_File(std::move(file)) {}
    ~PictureSheet() { m_Sheet.Write(m_File); }

    void Add(const Picture& screen)
    {
        const auto picture = screen.Scaled(WIDTH, HEIGHT);
        const int column = m_Count % COLUMNS;
        const int row = m_Count / COLUMNS;
        ++m_Count;
        m_Sheet.Height = (row + 1) * HEIGHT;
        m_Sheet.Pixels.resize(4ul * m_Sheet.Width * m_Sheet.Height);
        for (int y = 0; y < HEIGHT; ++y)
            std::copy_n(&picture.Pixels[4ul * y * WIDTH], 4 * WIDTH,
                        &m_Sheet.Pixels[4ul * ((row * HEIGHT + y) * m_Sheet.Width + column * WIDTH)]);
    }

private:
    static constexpr int COLUMNS = 2;
    static constexpr int WIDTH = 960;
    static constexpr int HEIGHT = 540;

    std::filesystem::path m_File;
    Picture m_Sheet{COLUMNS * WIDTH, 0, {}};
    int m_Count = 0;
};
