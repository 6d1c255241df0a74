#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// A picture in memory: red, green, blue and alpha, one byte each, row by row from the top.
struct Picture
{
    /// Decodes the bytes of a PNG or JPEG file; none when they are damaged, incomplete or too large a picture.
    static std::optional<Picture> Decode(std::string_view file);

    /// Reads a PNG or JPEG file; none when it is missing or can't be decoded.
    static std::optional<Picture> Read(const std::filesystem::path& path);

    /// Draws an SVG file this many times as large as it says; none when it is missing or damaged.
    static std::optional<Picture> ReadSvg(const std::filesystem::path& path, int scale);

    /// Encodes the picture as a PNG file.
    std::string ToPng() const;

    /// Encodes the picture as a JPEG file of a quality from 0 to 100.
    std::string ToJpeg(int quality) const;

    /// The same picture in another size.
    Picture Scaled(int width, int height) const;

    /// Writes a JPEG file when the path ends in .jpg or .jpeg, else a PNG file.
    void Write(const std::filesystem::path& path) const;

    int Width = 0;
    int Height = 0;
    std::vector<uint8_t> Pixels;
};
