#include "engine/device/PicturePicker.h"

#include "engine/render/Picture.h"

#include <cmath>

glm::ivec2 PicturePicker::SizeOf(const std::filesystem::path& file)
{
    const auto picture = Picture::Read(file);
    return picture ? glm::ivec2(picture->Width, picture->Height) : glm::ivec2(0);
}

void PicturePicker::Scale(const std::filesystem::path& file, double factor)
{
    const auto picture = Picture::Read(file);
    if (!picture)
        return;
    const auto scaled = [&](int side) { return std::max(1, static_cast<int>(std::lround(side * factor))); };
    picture->Scaled(scaled(picture->Width), scaled(picture->Height)).Write(file);
}
