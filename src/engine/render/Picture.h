#pragma once

#include <cstdint>
#include <filesystem>
#include <glm/vec2.hpp>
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

    /// Draws an SVG file in a size; none when it is missing or damaged.
    static std::optional<Picture> ReadSvg(const std::filesystem::path& path, glm::ivec2 size);

    /// The size that a PNG, JPEG or SVG file states, without decoding it; none when it states no usable one.
    static std::optional<glm::ivec2> SizeOf(const std::filesystem::path& path);

    /// Encodes the picture as a PNG file.
    std::string ToPng() const;

    /// Encodes the picture as a JPEG file of a quality from 0 to 100.
    std::string ToJpeg(int quality) const;

    /// The same picture in another size.
    Picture Scaled(int width, int height) const;

    /// The same picture, so large that its longer side has this length.
    Picture Fitted(int side) const;

    /// Writes a JPEG file when the path ends in .jpg or .jpeg, else a PNG file.
    void Write(const std::filesystem::path& path) const;

    int Width = 0;
    int Height = 0;
    std::vector<uint8_t> Pixels;
};
