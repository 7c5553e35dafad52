/*
 * Tests the form parser both ways: a body has to survive being read, written and read again, and
 * ambiguous input has to end in a Failure.
 */
#include "failure.h"
#include "multipart_form_parser.h"

#include <gtest/gtest.h>

TEST(MultipartForm, ReadsWhatItWrites) {
    // Chosen to be awkward: a line break inside a value, the filename before the name, and bytes
    // with a zero, for which QByteArray needs the length 4.
    const QByteArray body =
        "--x7\r\nContent-Disposition: form-data; name=\"a\"\r\n\r\nfirst\r\nline\r\n"
        "--x7\r\nContent-Disposition: form-data; filename=\"b.bin\"; name=\"b\"\r\nContent-Type: "
        "image/png\r\n\r\n" +
        QByteArray("\0\r\n\xff", 4) + "\r\n--x7--\r\n";
    MultipartFormParser parser;
    auto fields = parser.Parse(body);
    // The first round checks the body above, the second what the parser wrote from it.
    for (int round = 0; round < 2; ++round) {
        ASSERT_EQ(fields.keys(), QStringList({"a", "b"}));
        EXPECT_EQ(parser.Boundary, "--x7");
        EXPECT_EQ(fields["a"].Value, "first\r\nline");
        EXPECT_EQ(fields["b"].Filename, "b.bin");
        EXPECT_EQ(fields["b"].ContentType, "image/png");
        EXPECT_EQ(fields["b"].Bytes, QByteArray("\0\r\n\xff", 4));
        EXPECT_EQ(fields["b"].Value, "");
        fields = parser.Parse(parser.GetMultipartFormData(fields));
    }
}

TEST(MultipartForm, RefusesWhatItCantTellApart) {
    const QByteArray field = "--x\r\nContent-Disposition: form-data; name=\"a\"\r\n\r\n1\r\n";
    // The same name twice, no closing boundary, and a part without a name.
    for (const QByteArray& body :
         {field + field + "--x--\r\n", field, QByteArray("--x\r\n\r\n1\r\n--x--\r\n")}) {
        EXPECT_THROW(MultipartFormParser().Parse(body), Failure) << body.constData();
    }
    MultipartFormParser::Field field2;
    // Written as it is, the quote would end the name and add a filename.
    field2.Name = "a\"; filename=\"evil";
    EXPECT_THROW((void)MultipartFormParser().GetMultipartFormData({{"a", field2}}), Failure);
}
