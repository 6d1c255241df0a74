#include "engine/render/Picture.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>
#include <unistd.h>

namespace
{

Picture MakeStripes()
{
    Picture picture{16, 8, {}};
    for (int pixel = 0; pixel < picture.Width * picture.Height; ++pixel)
    {
        const bool isTop = pixel < picture.Width * picture.Height / 2;
        picture.Pixels.insert(picture.Pixels.end(), {uint8_t(isTop ? 200 : 20), 100, 50, 255});
    }
    return picture;
}

std::string WithSize(std::string jpeg, char highByte)
{
    const std::size_t frame = jpeg.find("\xFF\xC0");
    jpeg[frame + 5] = jpeg[frame + 7] = highByte;
    return jpeg;
}

}

TEST(PictureTest, PngKeepsEveryPixelAndJpegAboutTheColour)
{
    Picture stripes = MakeStripes();
    const std::optional<Picture> fromJpeg = Picture::Decode(stripes.ToJpeg(90));
    ASSERT_TRUE(fromJpeg);
    EXPECT_EQ(fromJpeg->Width, stripes.Width);
    EXPECT_EQ(fromJpeg->Height, stripes.Height);
    EXPECT_NEAR(fromJpeg->Pixels.front(), 200, 8);
    EXPECT_NEAR(fromJpeg->Pixels.at(fromJpeg->Pixels.size() - 4), 20, 8);
    EXPECT_LT(stripes.ToJpeg(5).size(), stripes.ToJpeg(100).size());

    stripes.Pixels[3] = 0; // see-through
    const std::optional<Picture> fromPng = Picture::Decode(stripes.ToPng());
    ASSERT_TRUE(fromPng);
    EXPECT_EQ(fromPng->Width, stripes.Width);
    EXPECT_EQ(fromPng->Pixels, stripes.Pixels);
}

TEST(PictureTest, DamagedFilesGiveNoPicture)
{
    const std::string png = MakeStripes().ToPng();
    const std::string jpeg = MakeStripes().ToJpeg(75);
    ASSERT_TRUE(Picture::Decode(WithSize(jpeg, 0)));
    const std::string files[] = {
        "",
        "no picture",
        png.substr(0, 20),
        png.substr(0, png.size() / 2),
        jpeg.substr(0, 20),
        jpeg.substr(0, jpeg.size() - 10),
        WithSize(jpeg, '\x30'),
        MakeStripes().ToPng().replace(16, 8, "\x7F\xFF\xFF\xFF\x7F\xFF\xFF\xFF"),
    };
    for (const std::string& file : files)
        EXPECT_FALSE(Picture::Decode(file)) << "file " << &file - files;
}

TEST(PictureTest, ThePictureKeepsItsShapeWhereItIsFitted)
{
    const std::pair<glm::ivec2, glm::ivec2> cases[] = {
        {{1024, 768}, {256, 192}}, {{64, 128}, {128, 256}}, {{256, 100}, {256, 100}}, {{4000, 1}, {256, 1}}};
    for (const auto& [size, fittedSize] : cases)
    {
        const auto fitted = Picture{size.x, size.y, std::vector<uint8_t>(4ul * size.x * size.y, 200)}.Fitted(256);
        EXPECT_EQ(glm::ivec2(fitted.Width, fitted.Height), fittedSize);
        EXPECT_EQ(fitted.Pixels, std::vector<uint8_t>(4ul * fittedSize.x * fittedSize.y, 200));
    }
}

TEST(PictureTest, FilesFollowTheirEnding)
{
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("picture-test-" + std::to_string(getpid()));
    const std::filesystem::path png = folder / "picture.png";
    const std::filesystem::path jpeg = folder / "picture.jpg";
    std::filesystem::create_directory(folder);
    const Picture stripes = MakeStripes();
    stripes.Write(png);
    stripes.Write(jpeg);
    EXPECT_EQ(Picture::Read(png).value().Pixels, stripes.Pixels);
    EXPECT_NE(Picture::Read(jpeg).value().Pixels, stripes.Pixels);
    std::filesystem::remove_all(folder);

    EXPECT_FALSE(Picture::Read(png));
    EXPECT_THROW(stripes.Write(png), Error);
}
