/*
 * Converts between image files and plain RGBA bytes, using SDL_image to decode and encode and stb
 * to read sizes and to scale. Decode checks the stated size first, then loads the file and brings
 * the result to the one pixel format that the rest relies on. Input that can't be decoded gives
 * none, while a failure to encode, scale or write raises an error.
 */
#include "engine/render/Picture.h"

#include "engine/base/Errors.h"
#include "engine/base/ReadFile.h"
#include "engine/base/Regex.h"

#include <SDL_image.h>
#include <cmath>
#include <fstream>
#include <memory>
#include <stb_image.h>
#include <stb_image_resize.h>

namespace
{

constexpr int CHANNELS = 4;
constexpr int MAX_SIDE = 8192; // of a texture on common phones
constexpr int FILE_QUALITY = 90;

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
using Stream = std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)>;

// A few bytes can claim gigabytes of pixels, so this is asked before anything is decoded.
std::optional<glm::ivec2> IfUsable(glm::ivec2 size)
{
    // Both sides are checked, so the largest picture let through has 8192 by 8192 pixels, which
    // take 256 MB.
    return std::min(size.x, size.y) > 0 && std::max(size.x, size.y) <= MAX_SIDE ? std::optional(size) : std::nullopt;
}

std::optional<glm::ivec2> SizeOfPixels(std::string_view file)
{
    glm::ivec2 size;
    const auto* bytes = reinterpret_cast<const stbi_uc*>(file.data());
    const bool isKnown = stbi_info_from_memory(bytes, static_cast<int>(file.size()), &size.x, &size.y, nullptr);
    return isKnown ? IfUsable(size) : std::nullopt;
}

std::optional<glm::ivec2> SizeOfSvg(const std::string& file)
{
    // The \K drops what was matched before it, so only the digits are found, and four of them
    // can't overflow the number. The blank before the name keeps stroke-width from matching. A
    // missing side counts as 0, which IfUsable refuses.
    static const Regex WIDTH(R"(<svg[^>]* width=["']\K\d{1,4})");
    static const Regex HEIGHT(R"(<svg[^>]* height=["']\K\d{1,4})");
    const auto side = [&](const Regex& pattern) { return std::stoi(std::string(pattern.Find(file).value_or("0"))); };
    const bool isComplete = file.find("</svg>") != file.npos; // the decoder would draw what is there
    return isComplete ? IfUsable({side(WIDTH), side(HEIGHT)}) : std::nullopt;
}

Stream Open(std::string_view file)
{
    // The stream reads the caller's bytes in place, so they have to outlive it.
    return {SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), SDL_RWclose};
}

SDL_Surface* Load(std::string_view file)
{
    const Stream stream = Open(file);
    // The test puts the stream back to where it was, so the decoder starts at the first byte.
    if (IMG_isPNG(stream.get()))
        return IMG_LoadPNG_RW(stream.get());

    // The decoder paints the missing part of a JPEG grey, but only a complete one has the end marker.
    const bool isComplete = file.find("\xFF\xD9") != std::string_view::npos;
    return isComplete ? IMG_LoadJPG_RW(stream.get()) : nullptr;
}

// Takes over the surface and frees it on each way out; null stands for a failed load and gives
// none.
std::optional<Picture> Take(SDL_Surface* surface)
{
    if (!surface)
        return std::nullopt;
    const Surface loaded(surface, SDL_FreeSurface);
    // This format has the bytes in the order red, green, blue, alpha on any processor.
    const Surface converted(SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!converted)
        return std::nullopt;
    const auto* first = static_cast<const uint8_t*>(converted->pixels);
    // SDL pads rows to a multiple of four bytes, which these pixels fill anyway, so the rows lie
    // without gaps and are copied in one go.
    return Picture{converted->w, converted->h, {first, first + std::size_t(converted->pitch) * converted->h}};
}

std::size_t Append(SDL_RWops* stream, const void* data, std::size_t size, std::size_t count)
{
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    // SDL expects the number of items, not of bytes; fewer than asked for would count as an error.
    return count;
}

std::string Encode(const Picture& picture, std::optional<int> jpegQuality)
{
    // The surface borrows the pixels without freeing them, and encoding only reads them, so the
    // const may be cast away.
    void* pixels = const_cast<uint8_t*>(picture.Pixels.data());
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels, picture.Width, picture.Height, 8 * CHANNELS,
                                                             CHANNELS * picture.Width, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    std::string file;
    // Only writing is provided, as the encoders just append. They are told not to close the
    // stream, which lives on the stack and has no function for it.
    SDL_RWops stream{};
    stream.write = Append;
    stream.hidden.unknown.data1 = &file;

    const int result = jpegQuality ? IMG_SaveJPG_RW(surface.get(), &stream, false, *jpegQuality)
                                   : IMG_SavePNG_RW(surface.get(), &stream, false);
    if (result != 0)
        throw Error(std::string("The picture can't be encoded: ") + SDL_GetError());
    return file;
}

}

std::optional<Picture> Picture::Decode(std::string_view file)
{
    if (!SizeOfPixels(file))
        return std::nullopt;
    return Take(Load(file));
}

std::optional<Picture> Picture::Read(const std::filesystem::path& path)
{
    return Decode(ReadFile(path));
}

std::optional<Picture> Picture::ReadSvg(const std::filesystem::path& path, glm::ivec2 size)
{
    const std::string file = ReadFile(path);
    // The temporary stream lasts until the whole expression is done, and the file's bytes until
    // the function returns.
    return Take(IMG_LoadSizedSVG_RW(Open(file).get(), size.x, size.y));
}

std::optional<glm::ivec2> Picture::SizeOf(const std::filesystem::path& path)
{
    const std::string file = ReadFile(path);
    return path.extension() == ".svg" ? SizeOfSvg(file) : SizeOfPixels(file);
}

std::string Picture::ToPng() const
{
    return Encode(*this, std::nullopt);
}

std::string Picture::ToJpeg(int quality) const
{
    return Encode(*this, quality);
}

Picture Picture::Scaled(int width, int height) const
{
    Picture scaled{width, height, std::vector<uint8_t>(std::size_t{CHANNELS} * width * height)};
    // The zeros after the sizes say that rows follow each other without gaps. Channel 3 is named
    // as alpha, so it is scaled linearly while the colours are treated as sRGB.
    if (!stbir_resize_uint8_srgb(Pixels.data(), Width, Height, 0, scaled.Pixels.data(), width, height, 0, CHANNELS,
                                 CHANNELS - 1, 0))
        throw Error("There is no memory to scale the picture");
    return scaled;
}

Picture Picture::Fitted(int side) const
{
    const double factor = static_cast<double>(side) / std::max(Width, Height);
    // A very narrow picture keeps at least one pixel: 1000 by 4 fitted to 50 would otherwise be 50
    // by 0.
    const auto fitted = [&](int length) { return std::max(static_cast<int>(std::lround(length * factor)), 1); };
    return factor == 1 ? *this : Scaled(fitted(Width), fitted(Height));
}

void Picture::Write(const std::filesystem::path& path) const
{
    const bool isJpeg = path.extension() == ".jpg" || path.extension() == ".jpeg";
    std::ofstream file(path, std::ios::binary);
    file << (isJpeg ? ToJpeg(FILE_QUALITY) : ToPng());
    // Closing writes out what is still buffered, so the check after it covers opening, writing and
    // flushing alike.
    file.close();
    if (!file)
        throw Error("The picture can't be written to " + path.string());
}
